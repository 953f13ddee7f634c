import { component } from '../../framework/component'
import { buildEffect } from './effect'
import type { MenuDrawerState } from './state'
import { MenuDrawerView } from './view'

/** The signed-in user, the menus and the way out. Its hosts hold it in their slot "menu_drawer". */
export const MenuDrawerComponent = component<MenuDrawerState>({ buildEffect, buildView: MenuDrawerView })
