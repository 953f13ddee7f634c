import { actions, actionType } from '../framework/action'

// What a screen broadcasts after a change, so that covered lists that may show it are renewed before they are seen.
// Without it they ask when they are seen (`reading.ts`): a new screen needs none.

/** The customers of the signed-in user. */
export const CustomerRecordListAction = actions('CustomerRecordListAction', { refresh: actionType() })

/** Those under contract. */
export const CustomerSigningListAction = actions('CustomerSigningListAction', { refresh: actionType() })

/** Those in the pool. */
export const CustomerPublicAction = actions('CustomerPublicAction', { refresh: actionType() })

/** One customer. */
export const CustomerDetailShowAction = actions('CustomerDetailShowAction', { refresh: actionType() })

export const SaleAction = actions('SaleAction', { refreshList: actionType() })

/** Visits, in the office tab. */
export const TripAction = actions('TripAction', { refreshList: actionType() })

/** Visits, in the customer's detail. */
export const TripDatingAction = actions('TripDatingAction', { refreshList: actionType() })

export const ScheduleAction = actions('ScheduleAction', { refreshList: actionType() })
