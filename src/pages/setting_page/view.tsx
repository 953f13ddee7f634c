import { toEditPassword, toLoadUrl, toUserInfo } from '../../common/routes'
import { settings } from '../../common/settings'
import { PageFrame } from '../../components/common_detail_edit/page_frame'
import type { ViewProps } from '../../framework/component'
import { ListRow } from '../../toolkit/controls/list_row'
import { SettingAction } from './action'
import type { SettingState } from './state'
import styles from './view.module.css'

export const SettingView = ({ state: { isBusy }, dispatch, context }: ViewProps<SettingState>) => (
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
