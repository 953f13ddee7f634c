import { actions, actionType } from '../../../framework/action'

export const CustomerRecordListAction = actions('CustomerRecordListAction', {
  /** Broadcast by screens that have changed one of the user's customers. */
  refresh: actionType(),
})
