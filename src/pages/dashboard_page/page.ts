import { page, reducerOf } from '../../framework/component'
import { GlobalStore } from '../../global_store/store'
import { buildEffect } from './effect'
import { slots } from './slots'
import { DashboardAction, type DashboardState, initState } from './state'
import { DashboardView } from './view'

/** The five tabs of the signed-in user. */
export const DashboardPage = page({
  initState,
  shares: [GlobalStore.store],
  buildEffect,
  buildReducer: reducerOf<DashboardState>((on, put) => on(DashboardAction.changeTab, put('currentIndex'))),
  buildView: DashboardView,
  slots,
})
