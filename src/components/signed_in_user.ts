import { getMyPermissions, getUserInfo } from '../api/logined_info'
import type { Context } from '../framework/component'
import { GlobalAction } from '../global_store/action'
import { GlobalStore } from '../global_store/store'

// Each brings into the general store what that lacks.

const { store } = GlobalStore

export async function loadUserInfo(context: Context): Promise<void> {
  if (!store.state.userInfo) await reloadUserInfo(context)
}

export async function reloadUserInfo(context: Context): Promise<void> {
  const userInfo = await getUserInfo(context)
  if (userInfo) store.dispatch(GlobalAction.changeUserInfo(userInfo))
}

const retryPause = 10_000
let retry: ReturnType<typeof setTimeout> | undefined

/** Permissions that did not come are asked for again: the buttons of every screen wait for them. */
export async function loadPermissions(context: Context): Promise<void> {
  if (store.state.permissions.length > 0) return
  const permissions = await getMyPermissions(context)
  if (permissions) return store.dispatch(GlobalAction.changePermissions(permissions))
  clearTimeout(retry)
  if (context.isOpen) retry = setTimeout(loadPermissions, retryPause, context)
}
