import { expect, test } from 'vitest'
import { install } from '../../common/surface'
import { type Context, page } from '../../framework/component'
import { NavigatorStack } from '../../toolkit/navigator/stack'
import { busyWhile, fetchToOpen } from './busy_while'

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

test.each<[what: string, meanwhile: (stack: NavigatorStack) => unknown, found: unknown]>([
  ['who is impatient', (stack) => stack.back(), 'contacts'],
  ['who has opened something else', (stack) => [stack.back(), stack.topPage!.show(() => null)], undefined],
])('what comes late to one %s', async (_, meanwhile, found) => {
  const stack = new NavigatorStack({ load: async (name) => ({ name, page: blank }) })
  await stack.startOver('dashboard')
  const context = { navigator: stack.topPage! } as unknown as Context
  let answer = (_: string) => {}
  const fetched = fetchToOpen(context, new Promise<string>((resolve) => (answer = resolve)))
  meanwhile(stack)
  answer('contacts')
  expect(await fetched).toBe(found)
})
