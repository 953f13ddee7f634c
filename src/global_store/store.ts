import { AppStore } from '../framework/app_store'
import { reducerOf } from '../framework/component'
import type { Menu, UserInfo } from '../model/user'
import { GlobalAction } from './action'

/** What all screens share about the signed-in user. */
export interface GlobalState {
  readonly menus: readonly Menu[]
  readonly permissions: readonly string[]
  readonly userInfo: UserInfo | undefined
  /** The last opened route that is "login" or stands in the menus. */
  readonly currentRoute: string | undefined
}

const initialGlobalState: GlobalState = {
  menus: [],
  permissions: [],
  userInfo: undefined,
  currentRoute: undefined,
}

const reducer = reducerOf<GlobalState>((on, put) => {
  on(GlobalAction.changeUserInfo, put('userInfo'))
  on(GlobalAction.changePermissions, put('permissions'))
  on(GlobalAction.changeMenus, put('menus'))
  on(GlobalAction.changeRoute, ({ menus, currentRoute }, route) => {
    const isKnown = route === 'login' || menus.some(({ children }) => children.some((item) => item.route === route))
    return { currentRoute: isKnown ? route : currentRoute }
  })
})

export const GlobalStore = { store: new AppStore(initialGlobalState, reducer) }
