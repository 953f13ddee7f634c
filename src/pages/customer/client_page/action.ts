import { actions, actionType } from '../../../framework/action'
import type { Customer } from '../../../model/customer'

export const CustomerRecordListAction = actions('CustomerRecordListAction', {
  /** Broadcast by screens that have changed one of the user's customers. */
  refresh: actionType(),
})

export const ClientAction = actions('ClientAction', {
  /** Throws a customer back into the pool. */
  communal: actionType<Customer['id']>(),
})
