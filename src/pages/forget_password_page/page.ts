import { page, reducerOf } from '../../framework/component'
import { ForgetPasswordAction } from './action'
import { buildEffect } from './effect'
import { slots } from './slots'
import { type ForgetPasswordState, initState } from './state'
import { ForgetPasswordView } from './view'

export const ForgetPasswordPage = page({
  initState,
  buildEffect,
  buildReducer: reducerOf<ForgetPasswordState>((on, put) => on(ForgetPasswordAction.changeBusy, put('isBusy'))),
  buildView: ForgetPasswordView,
  slots,
})
