import { getMyPermissions, getUserInfo } from '../api/logined_info'
import type { AnyAction } from '../framework/action'
import type { Context } from '../framework/component'
import { GlobalAction } from '../global_store/action'
import { GlobalStore } from '../global_store/store'

const { store } = GlobalStore

const retryPause = 10_000

/** Asks for something until the general store has it: the buttons of every screen wait for it. */
function keepAsking<T>(
  isThere: () => boolean,
  ask: (context: Context) => Promise<T | undefined>,
  change: (answer: T) => AnyAction,
) {
  let retry: ReturnType<typeof setTimeout> | undefined
  return async function load(context: Context): Promise<void> {
    if (isThere() || !context.isOpen) return
    const answer = await ask(context)
    if (answer) return store.dispatch(change(answer))
    if (!context.isOpen) return
    clearTimeout(retry)
    retry = setTimeout(load, retryPause, context)
  }
}

export const loadUserInfo = keepAsking(() => !!store.state.userInfo, getUserInfo, GlobalAction.changeUserInfo)
export const loadPermissions = keepAsking(
  () => store.state.permissions.length > 0,
  getMyPermissions,
  GlobalAction.changePermissions,
)

/** After the user has changed it. */
export async function reloadUserInfo(context: Context): Promise<void> {
  const userInfo = await getUserInfo(context)
  if (userInfo) store.dispatch(GlobalAction.changeUserInfo(userInfo))
}
