import { actions, actionType } from '../../framework/action'
import type { JsonMap } from '../../model/record'
import type { UserInfoState } from './state'

export const UserInfoAction = actions('UserInfoAction', {
  getProfile: actionType(),
  changeData: actionType<Partial<Pick<UserInfoState, 'userProfile' | 'pickImage'>>>(),
  submit: actionType<JsonMap>(),
  changeBusy: actionType<boolean>(),
})
