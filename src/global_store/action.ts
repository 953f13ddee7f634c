import { actions, actionType } from '../framework/action'
import type { Menu, UserInfo } from '../model/user'

export const GlobalAction = actions('GlobalAction', {
  changeRoute: actionType<string>(),
  changeUserInfo: actionType<UserInfo | undefined>(),
  /** A list that did not come changes nothing. */
  changePermissions: actionType<readonly string[] | undefined>(),
  changeMenus: actionType<readonly Menu[] | undefined>(),
})
