import { getMyPermissions, getUserInfo } from '../api/logined_info'
import type { AnyAction } from '../framework/action'
import type { Context } from '../framework/component'
import { GlobalAction } from '../global_store/action'
import { GlobalStore } from '../global_store/store'

const { store } = GlobalStore

const retryPause = 10_000

/** Asks for something until it comes or the sign-in ends, whichever screen began: all of them show it. */
function keepAsking<T>(
  isThere: () => boolean,
  ask: (context: Context) => Promise<T | undefined>,
  change: (answer: T) => AnyAction,
) {
  let retry: ReturnType<typeof setTimeout> | undefined
  return async function load(context: Context): Promise<void> {
    if (isThere() || context.isPast) return
    const answer = await ask(context)
    if (answer) return store.dispatch(change(answer))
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

/** After the user has changed it. The old one stays until the new one has come. */
export const reloadUserInfo = keepAsking(() => false, getUserInfo, GlobalAction.changeUserInfo)
