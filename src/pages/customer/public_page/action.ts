import { actions, actionType } from '../../../framework/action'
import type { Customer } from '../../../model/customer'

export const CustomerPublicAction = actions('CustomerPublicAction', {
  /** Broadcast by screens that have changed a customer of the pool. */
  refresh: actionType(),
})

export const PublicAction = actions('PublicAction', {
  /** Ticks a customer, or takes the tick away. */
  selectTap: actionType<Customer['id']>(),
  removeSelectItems: actionType(),
  /** Claims the ticked customers. */
  receive: actionType(),
  /** Gives the ticked customers to a salesperson. */
  assign: actionType<unknown>(),
})
