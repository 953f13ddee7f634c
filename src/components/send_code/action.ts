import { actions, actionType } from '../../framework/action'

export const SendCodeAction = actions('SendCodeAction', { sendCode: actionType() })
