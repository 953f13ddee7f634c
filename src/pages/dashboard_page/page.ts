import { page, reducerOf } from '../../framework/component'
import { GlobalStore } from '../../global_store/store'
import { DashboardAction } from './action'
import { buildEffect } from './effect'
import { slots } from './slots'
import { type DashboardState, initState } from './state'
import { DashboardView } from './view'

/** The five tabs of the signed-in user. */
export const DashboardPage = page({
  initState,
  shares: [GlobalStore.store],
  buildEffect,
  buildReducer: reducerOf<DashboardState>((on) =>
    on(DashboardAction.changeState, ({ currentIndex }, { index = currentIndex }) => ({ currentIndex: index })),
  ),
  buildView: DashboardView,
  slots,
})
