import { actions, actionType } from '../../../framework/action'

export const CustomerSigningListAction = actions('CustomerSigningListAction', {
  /** Broadcast by screens that have changed a customer under contract. */
  refresh: actionType(),
})
