import { actions, actionType } from '../../../framework/action'

export const CustomerDetailShowAction = actions('CustomerDetailShowAction', {
  /** Broadcast by screens that have changed a customer. */
  refresh: actionType(),
})
