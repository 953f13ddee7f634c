import { actions, actionType } from '../../framework/action'
import type { Arguments } from '../../framework/navigator'
import { initialGlobalState } from '../../global_store/store'
import { PageController } from '../../toolkit/pager/page_controller'
import { initState as initAnalyse } from './analyse/component'
import { initState as initHome } from './home/state'
import { initState as initMenu } from './menu/component'
import { initState as initOffice } from './office/component'
import { initState as initUser } from './user/component'

export const initState = (args: Arguments) => ({
  ...initialGlobalState,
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
