import { actions, actionType } from '../../framework/action'

// Broadcast after a change, to the lists of the office tab.

export const TripAction = actions('TripAction', { refreshList: actionType() })

export const ScheduleAction = actions('ScheduleAction', { refreshList: actionType() })

/** The same for the visits in the customer's detail. */
export const TripDatingAction = actions('TripDatingAction', { refreshList: actionType() })
