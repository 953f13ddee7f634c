import { actions, actionType } from '../../../framework/action'

export const CustomerPublicAction = actions('CustomerPublicAction', {
  /** Broadcast by screens that have changed a customer of the pool. */
  refresh: actionType(),
})

export const PublicAction = actions('PublicAction', {
  /** Claims the ticked customers. */
  receive: actionType(),
  /** Gives the ticked customers to a salesperson. */
  assign: actionType<unknown>(),
})
