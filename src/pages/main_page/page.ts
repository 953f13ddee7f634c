import { page, reducerOf } from '../../framework/component'
import { MainAction } from './action'
import { buildEffect } from './effect'
import { initState, type MainState } from './state'
import { MainView } from './view'

export const MainPage = page({
  initState,
  buildEffect,
  buildReducer: reducerOf<MainState>((on, put) => {
    on(MainAction.updateBulletins, put('bulletins'))
    on(MainAction.updateOverview, put('mainOverview'))
    on(MainAction.updateProfitTrend, put('mainProfitTrends'))
    on(MainAction.updateRank, put('ranks'))
  }),
  buildView: MainView,
})
