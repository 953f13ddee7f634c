import { actions, actionType } from '../../framework/action'
import type { Customer } from '../../model/customer'

/** What is done with a customer on its card. The screen that shows the card answers. */
export const CustomerCardAction = actions('CustomerCardAction', {
  itemTap: actionType<Customer>(),
  /** Offers the numbers of the customer's contacts. */
  callPhone: actionType<Customer['id']>(),
  /** Claims the customer from the pool. */
  receive: actionType<Customer['id']>(),
})
