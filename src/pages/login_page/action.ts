import { actions, actionType } from '../../framework/action'

export interface Account {
  readonly userName: string
  readonly password: string
}

export const LoginAction = actions('LoginAction', {
  login: actionType<Account>(),
  changeBusy: actionType<boolean>(),
})
