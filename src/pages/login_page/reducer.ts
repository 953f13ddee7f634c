import { reducerOf } from '../../framework/component'
import { LoginAction } from './action'
import type { LoginState } from './state'

export const buildReducer = reducerOf<LoginState>((on, put) => {
  on(LoginAction.changeLogin, put('isLogin'))
  on(LoginAction.changeInfo, ({ userName, password }, { name = userName, pwd = password }) => ({
    userName: name,
    password: pwd,
  }))
})
