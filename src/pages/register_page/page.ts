import { SendCodeComponent, SendCodeConnector } from '../../components/send_code/component'
import { page, slotsOf } from '../../framework/component'
import { buildEffect } from './effect'
import { buildReducer } from './reducer'
import { initState, type RegisterState } from './state'
import { RegisterView } from './view'

export const RegisterPage = page({
  initState,
  buildEffect,
  buildReducer,
  buildView: RegisterView,
  slots: slotsOf<RegisterState>((slot) => ({ send_code: slot(SendCodeComponent, SendCodeConnector('')) })),
})
