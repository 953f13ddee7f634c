import { getUpdateVersion } from '../../api/login'
import { toEditPassword, toLoadUrl, toUserInfo } from '../../common/routes'
import { settings } from '../../common/settings'
import { surface } from '../../common/surface'
import { showToastMessage } from '../../common/toast'
import { PageFrame } from '../../components/common_detail_edit/page_frame'
import { actions, actionType } from '../../framework/action'
import { type Context, effectOf, page, type ViewProps } from '../../framework/component'
import { useBusy } from '../../framework/view'
import { ListRow } from '../../toolkit/controls/list_row'
import styles from './page.module.css'

const SettingAction = actions('SettingAction', { checkUpdate: actionType() })

export const SettingPage = page({
  initState: () => ({}),
  buildEffect: effectOf((_, once) => once(SettingAction.checkUpdate, _onCheckUpdate)),
  buildView: SettingView,
})

/** Ends when there is no newer version or the user has declined it. */
async function _onCheckUpdate(context: Context) {
  const answer = await getUpdateVersion()
  const version = answer?.version
  if (version) return new Promise<void>((decline) => surface.offerUpdate(context, version, decline))
  showToastMessage(answer ? '恭喜你，已经是最新版啦!' : '请求出错，请重试!')
}

function SettingView({ dispatch, context }: ViewProps<object>) {
  // It looks for a newer version, or offers the one that it has found.
  const isBusy = useBusy(SettingAction.checkUpdate)
  return (
    <PageFrame context={context} title="设置">
      <div className={styles.rows}>
        <ListRow onClick={() => toUserInfo(context)}>个人资料</ListRow>
        <ListRow onClick={() => toEditPassword(context)}>修改密码</ListRow>
        <ListRow onClick={() => toLoadUrl(context, { title: '关于我们', url: settings.aboutUrl })}>关于我们</ListRow>
        <ListRow disabled={isBusy} onClick={() => dispatch(SettingAction.checkUpdate())}>
          {isBusy ? '正在检查更新...' : '版本更新'}
        </ListRow>
      </div>
    </PageFrame>
  )
}
