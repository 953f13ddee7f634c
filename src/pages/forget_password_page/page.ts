import { SendCodeComponent, SendCodeConnector } from '../../components/send_code/component'
import { page, reducerOf, slotsOf } from '../../framework/component'
import { ForgetPasswordAction } from './action'
import { buildEffect } from './effect'
import { type ForgetPasswordState, initState } from './state'
import { ForgetPasswordView } from './view'

export const ForgetPasswordPage = page({
  initState,
  buildEffect,
  buildReducer: reducerOf<ForgetPasswordState>((on, put) => on(ForgetPasswordAction.changeBusy, put('isBusy'))),
  buildView: ForgetPasswordView,
  slots: slotsOf<ForgetPasswordState>((slot) => ({
    send_code: slot(SendCodeComponent, SendCodeConnector('forgetPassword')),
  })),
})
