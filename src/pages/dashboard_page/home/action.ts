import { actions, actionType } from '../../../framework/action'

export const HomeAction = actions('HomeAction', {
  getTrips: actionType(),
  getOverViews: actionType(),
  getRanks: actionType(),
})
