import { page, reducerOf, slotsOf } from '../../framework/component'
import { GlobalStore } from '../../global_store/store'
import { DashboardAction } from './action'
import { AnalyseComponent } from './analyse/component'
import { buildEffect } from './effect'
import { HomeComponent } from './home/component'
import { MenuComponent } from './menu/component'
import { OfficeComponent } from './office/component'
import { type DashboardState, initState } from './state'
import { UserComponent } from './user/component'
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
  slots: slotsOf<DashboardState>((slot, field) => ({
    home: slot(HomeComponent, field('homeState')),
    office: slot(OfficeComponent, field('officeState')),
    analyse: slot(AnalyseComponent, field('analyseState')),
    menu: slot(MenuComponent, field('menuState')),
    user: slot(UserComponent, {
      get: ({ userState, userInfo }) => ({ ...userState, userInfo }),
      set: (_, userState) => ({ userState }),
    }),
  })),
})
