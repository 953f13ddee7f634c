import { actions, actionType } from '../../framework/action'

interface MenuTap {
  readonly route_name?: string | null
  /** 1 opens the screen over the present one, anything else puts it in its place. */
  readonly is_open?: number
}

export const MenuDrawerAction = actions('MenuDrawerAction', {
  login_out: actionType(),
  menuItemTap: actionType<MenuTap>(),
})
