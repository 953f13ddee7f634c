import { expect, test, vi } from 'vitest'
import type { Context } from '../framework/component'
import { openKnownRoute } from './known_routes'

test('a menu opens the screens that menus may open, and no others', () => {
  const push = vi.fn()
  const context = { navigator: { push } } as unknown as Context
  for (const route of ['customerClient', 'register', 'nowhere', '', undefined]) openKnownRoute(context, route)
  expect(push.mock.calls).toEqual([['customerClient']])
})
