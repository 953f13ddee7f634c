import { beforeEach, expect, test } from 'vitest'
import { Menu, UserInfo } from '../model/user'
import { GlobalAction } from './action'
import { GlobalStore, initialGlobalState } from './store'

const { store } = GlobalStore
beforeEach(() => store.reset())

test('only "login" and routes of the menus become the current route', () => {
  store.dispatch(GlobalAction.changeRoute('customerClient'))
  expect(store.state.currentRoute).toBeUndefined()
  store.dispatch(GlobalAction.changeMenus([Menu.fromJson({ children: [{ route: 'customerClient' }] })]))
  store.dispatch(GlobalAction.changeRoute('customerClient'))
  expect(store.state.currentRoute).toBe('customerClient')
  store.dispatch(GlobalAction.changeRoute('login'))
  expect(store.state.currentRoute).toBe('login')
})

test('a page takes over all fields when one that counts has changed, and not for the route alone', () => {
  let calls = 0
  const end = store.watch(() => calls++)
  store.dispatch(GlobalAction.changeRoute('login'))
  expect(store.changeOf(initialGlobalState)).toBeUndefined()

  const userInfo = UserInfo.fromJson({ userId: 7 })
  store.dispatch(GlobalAction.changeUserInfo(userInfo))
  expect(store.changeOf(initialGlobalState)).toEqual({ ...initialGlobalState, userInfo, currentRoute: 'login' })
  end()
  store.reset()
  expect(calls).toBe(2)
})
