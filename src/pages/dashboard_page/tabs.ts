import { actions, actionType } from '../../framework/action'
import { slotsOf } from '../../framework/component'
import type { Arguments } from '../../framework/navigator'
import { PageController } from '../../toolkit/pager/page_controller'
import { AnalyseComponent, initState as initAnalyse } from './analyse/component'
import { HomeComponent } from './home/component'
import { initState as initHome } from './home/state'
import { initState as initMenu, MenuComponent } from './menu/component'
import { initState as initOffice, OfficeComponent } from './office/component'
import { initState as initUser, UserComponent } from './user/component'

export const initState = (args: Arguments) => ({
  /** The tab that is shown, from 0 to 4. */
  currentIndex: 0,
  pageController: new PageController(),
  homeState: initHome(),
  officeState: initOffice(args),
  analyseState: initAnalyse(),
  menuState: initMenu(),
  userState: initUser(),
})

export type DashboardState = Readonly<ReturnType<typeof initState>>

/** Shows another tab, from 0 to 4. */
export const DashboardAction = actions('DashboardAction', { changeTab: actionType<number>() })

const { slot, field } = slotsOf<DashboardState>()

export const slots = {
  home: slot(HomeComponent, field('homeState')),
  office: slot(OfficeComponent, field('officeState')),
  analyse: slot(AnalyseComponent, field('analyseState')),
  menu: slot(MenuComponent, field('menuState')),
  user: slot(UserComponent, field('userState')),
}
