import { actions, actionType } from '../../../framework/action'
import type { Menu, MenuItem } from '../../../model/user'

export const MenuAction = actions('MenuAction', {
  getMenus: actionType(),
  changeMenus: actionType<readonly Menu[]>(),
  menuItemTap: actionType<MenuItem['route']>(),
})
