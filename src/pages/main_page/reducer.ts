import { reducerOf } from '../../framework/component'
import { MainAction } from './action'
import type { MainState } from './state'

export const buildReducer = reducerOf<MainState>((on, put) => {
  on(MainAction.updateBulletins, put('bulletins'))
  on(MainAction.updateOverview, put('mainOverview'))
  on(MainAction.updateProfitTrend, put('mainProfitTrends'))
  on(MainAction.updateRank, put('ranks'))
})
