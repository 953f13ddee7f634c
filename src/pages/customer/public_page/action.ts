import { actions, actionType } from '../../../framework/action'

export const CustomerPublicAction = actions('CustomerPublicAction', {
  /** Broadcast by screens that have changed a customer of the pool. */
  refresh: actionType(),
})
