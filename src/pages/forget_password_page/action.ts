import { actions, actionType } from '../../framework/action'

export const ForgetPasswordAction = actions('ForgetPasswordAction', { submit: actionType() })
