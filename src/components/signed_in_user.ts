import { getMyPermissions, getUserInfo } from '../api/logined_info'
import type { Context } from '../framework/component'
import { GlobalAction } from '../global_store/action'
import { GlobalStore } from '../global_store/store'

// Each brings into the general store what that lacks. An answer that comes after the sign-in has ended, and with it
// every screen, belongs to a user who must leave nothing behind.

const { store } = GlobalStore

export async function loadUserInfo(context: Context): Promise<void> {
  if (store.state.userInfo) return
  const userInfo = await getUserInfo(context)
  if (userInfo && context.isOpen) store.dispatch(GlobalAction.changeUserInfo(userInfo))
}

export async function loadPermissions(context: Context): Promise<void> {
  if (store.state.permissions.length > 0) return
  const permissions = await getMyPermissions(context)
  if (permissions && context.isOpen) store.dispatch(GlobalAction.changePermissions(permissions))
}
