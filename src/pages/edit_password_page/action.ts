import { actions, actionType } from '../../framework/action'
import type { Passwords } from './state'

export const EditPasswordAction = actions('EditPasswordAction', {
  submit: actionType<Passwords>(),
  changeBusy: actionType<boolean>(),
})
