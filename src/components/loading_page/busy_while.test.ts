import { expect, test } from 'vitest'
import { install } from '../../common/surface'
import { type Context, page } from '../../framework/component'
import { NavigatorStack } from '../../toolkit/navigator/stack'
import { busyWhile } from './busy_while'

const blank = page({ initState: () => ({}), buildView: () => null })
install({ busy: ({ navigator }) => navigator.show(() => null) })

test.each<[what: string, meanwhile: (stack: NavigatorStack) => unknown, left: number]>([
  ['nothing happens', () => {}, 2],
  ['the user dismisses it', (stack) => stack.back(), 2],
  ['the sign-in ends', (stack) => stack.startOver('login'), 1],
])('closes its own overlay and no screen, also when the work fails: %s', async (_, meanwhile, left) => {
  const stack = new NavigatorStack({ load: async (name) => ({ name, page: blank }) })
  await stack.startOver('dashboard')
  void stack.topPage!.push('setting')
  await new Promise((resolve) => setTimeout(resolve))

  const context = { navigator: stack.topPage! } as unknown as Context
  let fail = () => {}
  const busy = busyWhile(context, new Promise((_, reject) => (fail = () => reject(new Error('lost')))))
  expect(stack.entries).toHaveLength(3)
  await meanwhile(stack)
  fail()
  await expect(busy).rejects.toThrow('lost')
  expect(stack.entries).toHaveLength(left)
})
