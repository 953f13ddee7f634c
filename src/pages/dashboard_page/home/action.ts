import { actions, actionType } from '../../../framework/action'
import type { MainOverview, MainRank } from '../../../model/board'
import type { MenuItem } from '../../../model/user'
import type { Charts, TripCounts } from './state'

export const HomeAction = actions('HomeAction', {
  toGetTrip: actionType(),
  toGetOverView: actionType(),
  toGetRank: actionType(),
  changeBanners: actionType<readonly string[]>(),
  changeMenus: actionType<readonly MenuItem[]>(),
  changeTrip: actionType<TripCounts>(),
  changeOverView: actionType<MainOverview>(),
  changeRank: actionType<readonly MainRank[]>(),
  changeCharts: actionType<Charts>(),
})
