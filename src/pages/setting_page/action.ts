import { actions, actionType, creatorsOf } from '../../framework/action'

export const SettingAction = actions('SettingAction', {
  checkUpdate: actionType(),
  changeData: actionType<{ readonly isUpdating?: boolean }>(),
})

export const SettingActionCreator = creatorsOf(SettingAction)
