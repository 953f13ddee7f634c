import { component, slotsOf } from '../../framework/component'
import type { GlobalState } from '../../global_store/store'
import { buildEffect } from './effect'
import { MenuDrawerConnector, type MenuDrawerState } from './state'
import { MenuDrawerView } from './view'

/** The signed-in user, the menus and the way out. */
const MenuDrawerComponent = component<MenuDrawerState>({ buildEffect, buildView: MenuDrawerView })

/** What the hosts of a `DrawerFrame` list among their slots. */
export const drawerSlots = {
  menu_drawer: slotsOf<GlobalState>().slot(MenuDrawerComponent, MenuDrawerConnector),
}
