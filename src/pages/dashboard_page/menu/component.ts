import { component, reducerOf } from '../../../framework/component'
import { MenuAction } from './action'
import { buildEffect } from './effect'
import type { MenuState } from './state'
import { MenuView } from './view'

/** The tab "CRM": the menus of the server, each item a screen. */
export const MenuComponent = component<MenuState>({
  buildEffect,
  buildReducer: reducerOf((on, put) => on(MenuAction.changeMenus, put('menus'))),
  buildView: MenuView,
})
