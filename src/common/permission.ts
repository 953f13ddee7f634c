import { useSyncExternalStore } from 'react'
import { type GlobalState, GlobalStore } from '../global_store/store'

/** Something that the company lets only some of its users do. */
export type Permission =
  | 'View Contact'
  | 'Create Customer'
  | 'Receive Customer'
  | 'Communal Customer'
  | 'Create CustomerInvoice'
  | 'Create Contract'
  | 'Distribute Contract'
  | 'Create Record Contract'
  | 'Create Sales'
  | 'Send Out'
  | 'Create Purchase'

/**
 * An administrator may do everything, yet nobody may do anything before the permissions have arrived. Only for selling an
 * administrator needs none.
 */
export function hasPermission(
  { permissions, userInfo }: Pick<GlobalState, 'permissions' | 'userInfo'>,
  permission: Permission,
): boolean {
  if (!userInfo) return false
  const isAdmin = userInfo.authority === 'admin' && (permissions.length > 0 || permission === 'Create Sales')
  return isAdmin || permissions.includes(permission)
}

export const useUser = () => useSyncExternalStore(GlobalStore.store.watch, () => GlobalStore.store.state.userInfo)

/** Whether the signed-in user has a right, for the button that needs it. Permissions that arrive late bring it along. */
export const useMay = (permission?: Permission): boolean =>
  useSyncExternalStore(
    GlobalStore.store.watch,
    () => permission !== undefined && hasPermission(GlobalStore.store.state, permission),
  )
