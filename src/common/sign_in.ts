import { resetStores } from '../framework/app_store'
import { removeToken, setToken } from './preferences'
import { surface } from './surface'

let isOver = false

/** Whether the user is on the way to the login screen or already there. */
export const isSignInOver = () => isOver

/** Nothing of the last user may stay behind for the new one. */
export function beginSignIn(token: string): void {
  resetStores()
  setToken(token)
  isOver = false
}

/** The one end of a sign-in, whether the user asked for it or the server. */
export function endSignIn(): void {
  removeToken()
  isOver = true
  surface.startOver('login')
  resetStores()
}
