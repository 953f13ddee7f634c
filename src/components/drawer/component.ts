import { component, type Page, type Shared, slotsOf } from '../../framework/component'
import { type GlobalState, GlobalStore, initialGlobalState } from '../../global_store/store'
import { buildEffect } from './effect'
import { MenuDrawerConnector, type MenuDrawerState } from './state'
import { MenuDrawerView } from './view'

/** The signed-in user, the menus and the way out. */
const MenuDrawerComponent = component<MenuDrawerState>({ buildEffect, buildView: MenuDrawerView })

/** What the hosts of a `DrawerFrame` list among their slots. */
export const drawerSlots = {
  menu_drawer: slotsOf<GlobalState>().slot(MenuDrawerComponent, MenuDrawerConnector),
}

/** Adds what a `DrawerFrame` needs to a page that has no use for it itself. */
export const withDrawer = <S extends object>(page: Page<S>): Page<S> => ({
  ...page,
  initState: (args) => ({ ...initialGlobalState, ...page.initState(args) }),
  shares: [GlobalStore.store as unknown as Shared<S>],
  slots: drawerSlots as unknown as Page<S>['slots'],
})
