import { isKnownRoute } from '../../common/known_routes'
import { endSignIn } from '../../common/sign_in'
import { Lifecycle } from '../../framework/action'
import { effectOf } from '../../framework/component'
import { loadUserInfo } from '../signed_in_user'
import { MenuDrawerAction } from './action'
import type { MenuDrawerState } from './state'

export const buildEffect = effectOf<MenuDrawerState>((on) => {
  on(Lifecycle.changedDependencies, loadUserInfo)
  on(MenuDrawerAction.login_out, endSignIn)
  on(MenuDrawerAction.menuItemTap, ({ state, navigator }, { route_name: route, is_open }) => {
    if (!route || !isKnownRoute(route) || route === state.currentRoute) return
    if (is_open === 1) void navigator.push(route)
    else void navigator.replace(route)
  })
})
