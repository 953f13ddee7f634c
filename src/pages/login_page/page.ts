import { page, reducerOf } from '../../framework/component'
import { LoginAction } from './action'
import { buildEffect } from './effect'
import { initState, type LoginState } from './state'
import { LoginView } from './view'

export const LoginPage = page({
  initState,
  buildEffect,
  buildReducer: reducerOf<LoginState>((on, put) => on(LoginAction.changeBusy, put('isBusy'))),
  buildView: LoginView,
})
