import { expect, test, vi } from 'vitest'
import { menuGroupsOf } from '../../demo/menu'
import type { User } from '../../demo/records'
import type { Context } from '../framework/component'
import { openKnownRoute } from './known_routes'

function opened(routes: readonly (string | undefined)[]) {
  const push = vi.fn()
  for (const route of routes) openKnownRoute({ navigator: { push } } as unknown as Context, route)
  return push.mock.calls.flat()
}

test('a menu opens the screens that menus may open, and no others', () => {
  expect(opened(['customerClient', 'register', 'nowhere', '', undefined])).toEqual(['customerClient'])
})

test('every item in the menus of the sample company opens its screen', () => {
  const items = menuGroupsOf({ authority: 'admin' } as User).flatMap(({ children }) => children)
  const routes = items.map(({ route }) => route)
  expect(opened(routes)).toEqual(routes)
})
