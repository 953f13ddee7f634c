import { storage, watchStorage } from '../platform/storage'

const tokenKey = 'api_token_key'
const checkTimeKey = 'update_check_time'
const menuCountKey = 'home_menu_count'

/**
 * The token type, a blank and the access token: what requests carry as `authorization`.
 * A browser has no safer place for a text that the app must send itself.
 */
export const getToken = (): string | undefined => storage.getItem(tokenKey) ?? undefined
export const setToken = (token: string) => storage.setItem(tokenKey, token)
export const removeToken = () => storage.removeItem(tokenKey)
/** Runs `watcher` when someone signs in or out in another window. */
export const watchToken = (watcher: () => void) => watchStorage(tokenKey, watcher)

/** When the app last asked for a newer version of itself, in milliseconds since 1970. */
export function getUpdateCheckTime(): number | undefined {
  const text = storage.getItem(checkTimeKey)
  return text ? Number(text) : undefined
}
export const setUpdateCheckTime = (time: number) => storage.setItem(checkTimeKey, String(time))

/** How many items the menu of the home tab had last time; most have eight. */
export const getMenuCount = (): number => Number(storage.getItem(menuCountKey) ?? 8)
export const setMenuCount = (count: number) => storage.setItem(menuCountKey, String(count))
