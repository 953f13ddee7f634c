import { actions, actionType } from '../../framework/action'
import type { MainOverview, MainProfitTrend, MainRank } from '../../model/board'
import type { Bulletin } from '../../model/office'

export const MainAction = actions('MainAction', {
  initBulletins: actionType(),
  initOverview: actionType(),
  initProfitTrend: actionType(),
  initRank: actionType(),
  updateBulletins: actionType<readonly Bulletin[]>(),
  updateOverview: actionType<MainOverview>(),
  updateProfitTrend: actionType<readonly MainProfitTrend[]>(),
  updateRank: actionType<readonly MainRank[]>(),
})
