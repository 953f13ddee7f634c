import { beforeEach, expect, test } from 'vitest'
import { Menu } from '../model/user'
import { GlobalAction } from './action'
import { GlobalStore } from './store'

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
