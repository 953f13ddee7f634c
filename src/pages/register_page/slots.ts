import { SendCodeComponent, SendCodeConnector } from '../../components/send_code/component'
import { slotsOf } from '../../framework/component'
import type { RegisterState } from './state'

const { slot } = slotsOf<RegisterState>()
export const slots = { send_code: slot(SendCodeComponent, SendCodeConnector('')) }
