import { actions, actionType } from '../../framework/action'

export const SettingAction = actions('SettingAction', {
  checkUpdate: actionType(),
  changeBusy: actionType<boolean>(),
})
