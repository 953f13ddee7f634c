import { actions, actionType } from '../../../framework/action'
import type { Menu, MenuItem } from '../../../model/user'

export const MenuAction = actions('MenuAction', {
  getMenus: actionType(),
  changeMenus: actionType<readonly Menu[]>(),
  menuItemTap: actionType<{ readonly route_name: MenuItem['route'] }>(),
})

export const MenuActionCreator = {
  onGetMenus: MenuAction.getMenus,
  onChangeMenus: MenuAction.changeMenus,
  onMenuItemTap: (route: MenuItem['route']) => MenuAction.menuItemTap({ route_name: route }),
}
