import { getUpdateVersion } from '../../api/login'
import { submitting } from '../../common/answers'
import { surface } from '../../common/surface'
import { showToastMessage } from '../../common/toast'
import { type Context, effectOf } from '../../framework/component'
import { SettingAction } from './action'
import type { SettingState } from './state'

export const buildEffect = effectOf<SettingState>((on) =>
  on(SettingAction.checkUpdate, submitting('isBusy', SettingAction.changeBusy, _onCheckUpdate)),
)

/** Ends when there is no newer version or the user has declined it. */
async function _onCheckUpdate(context: Context<SettingState>) {
  const answer = await getUpdateVersion()
  const version = answer?.version
  if (version) return new Promise<void>((decline) => surface.offerUpdate(context, version, decline))
  showToastMessage(answer ? '恭喜你，已经是最新版啦!' : '请求出错，请重试!')
}
