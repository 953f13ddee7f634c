import { actions, actionType } from '../../framework/action'
import type { UserInfoState } from './state'

export const UserInfoAction = actions('UserInfoAction', {
  getProfile: actionType(),
  changeData: actionType<Partial<Pick<UserInfoState, 'userProfile' | 'pickImage'>>>(),
  submit: actionType(),
})
