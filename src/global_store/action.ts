import { actions, actionType } from '../framework/action'
import type { Menu, UserInfo } from '../model/user'

export const GlobalAction = actions('GlobalAction', {
  changeRoute: actionType<string>(),
  changeUserInfo: actionType<UserInfo>(),
  changePermissions: actionType<readonly string[]>(),
  changeMenus: actionType<readonly Menu[]>(),
})
