import { actions, actionType } from '../../../framework/action'

export const HomeAction = actions('HomeAction', {
  getTrips: actionType(),
  getOverViews: actionType(),
  getRanks: actionType(),
})

export const HomeActionCreator = {
  toGetTrips: HomeAction.getTrips,
  toGetOverViews: HomeAction.getOverViews,
  toGetRanks: HomeAction.getRanks,
}
