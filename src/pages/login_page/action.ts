import { actions, actionType, creatorsOf } from '../../framework/action'

export const LoginAction = actions('LoginAction', {
  changeLogin: actionType<boolean>(),
  changeInfo: actionType<{ name?: string; pwd?: string }>(),
  login: actionType(),
})

export const LoginActionCreator = {
  ...creatorsOf(LoginAction),
  onChangeInfo: (name?: string, pwd?: string) => LoginAction.changeInfo({ name, pwd }),
}
