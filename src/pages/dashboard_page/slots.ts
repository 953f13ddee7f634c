import { slotsOf } from '../../framework/component'
import { AnalyseComponent } from './analyse/component'
import { HomeComponent } from './home/component'
import { MenuComponent } from './menu/component'
import { OfficeComponent } from './office/component'
import type { DashboardState } from './state'
import { UserComponent } from './user/component'

const { slot, field } = slotsOf<DashboardState>()

export const slots = {
  home: slot(HomeComponent, field('homeState')),
  office: slot(OfficeComponent, field('officeState')),
  analyse: slot(AnalyseComponent, field('analyseState')),
  menu: slot(MenuComponent, field('menuState')),
  user: slot(UserComponent, {
    get: ({ userState, userInfo }) => ({ ...userState, userInfo }),
    set: (_, userState) => ({ userState }),
  }),
}
