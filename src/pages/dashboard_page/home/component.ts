import { component, reducerOf } from '../../../framework/component'
import { HomeAction } from './action'
import { buildEffect } from './effect'
import type { HomeState } from './state'
import { HomeView } from './view'

/** The tab "工作台". */
export const HomeComponent = component<HomeState>({
  buildEffect,
  buildReducer: reducerOf((on, put) => {
    on(HomeAction.changeBanners, put('banners'))
    on(HomeAction.changeMenus, (_, menus) => ({ menus, menuCount: menus.length }))
    on(HomeAction.changeTrip, ({ tripCounts }, counts) => ({ tripCounts: { ...tripCounts, ...counts } }))
    on(HomeAction.changeOverView, put('overview'))
    on(HomeAction.changeRank, put('ranks'))
    on(HomeAction.changeCharts, put('charts'))
  }),
  buildView: HomeView,
})
