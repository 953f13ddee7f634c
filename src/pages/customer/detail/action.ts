import { actions, actionType } from '../../../framework/action'

// What other screens tell the details of customers.

export const CustomerDetailShowAction = actions('CustomerDetailShowAction', {
  /** The customer has been changed. */
  refresh: actionType(),
})

export const CustomerDetailAction = actions('CustomerDetailAction', {
  /** A contact has come or changed: the list of those whom one can call opens again. */
  callPhone: actionType(),
})
