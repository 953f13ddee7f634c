import type { Connector } from '../../framework/component'
import type { GlobalState } from '../../global_store/store'

export type MenuDrawerState = Pick<GlobalState, 'menus' | 'userInfo' | 'currentRoute'>

/** Joins the drawer to any page that shares the general store. */
export const MenuDrawerConnector: Connector<MenuDrawerState, MenuDrawerState> = {
  get: ({ menus, userInfo, currentRoute }) => ({ menus, userInfo, currentRoute }),
}
