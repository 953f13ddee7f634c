import { SendCodeComponent, SendCodeConnector } from '../../components/send_code/component'
import { slotsOf } from '../../framework/component'
import type { ForgetPasswordState } from './state'

const { slot } = slotsOf<ForgetPasswordState>()
export const slots = { send_code: slot(SendCodeComponent, SendCodeConnector('forgetPassword')) }
