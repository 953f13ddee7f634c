import { actions, actionType } from '../../framework/action'

export const SaleAction = actions('SaleAction', {
  /** Broadcast by screens that have changed an order, to all lists that may show it. */
  refreshList: actionType(),
})
