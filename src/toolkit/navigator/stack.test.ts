import { beforeEach, expect, test } from 'vitest'
import { page } from '../../framework/component'
import { NavigatorStack, type PageEntry } from './stack'

const blank = page({ initState: () => ({}), buildView: () => null })
const settled = () => new Promise((resolve) => setTimeout(resolve))

let stack: NavigatorStack
/** Lets the code of a route arrive. */
let arrive: (route: string) => Promise<unknown>
const routes = () => stack.entries.map((entry) => (entry as PageEntry).route ?? 'popup')

async function open(route: string) {
  const result = stack.topPage!.push(route)
  await arrive(route)
  return { page: stack.topPage!, result }
}

beforeEach(async () => {
  const waiting = new Map<string, () => void>()
  arrive = (route) => {
    waiting.get(route)?.()
    return settled()
  }
  stack = new NavigatorStack({
    load: (route) => new Promise((resolve) => waiting.set(route, () => resolve({ name: route, page: blank }))),
  })
  void stack.startOver('root')
  await arrive('root')
})

test.each<[way: string, leave: (page: PageEntry) => unknown, result: unknown]>([
  ['closed', (page) => page.close('saved'), 'saved'],
  ['backed out of', () => [stack.back(), stack.back()], undefined],
  ['replaced', (page) => page.replace('next'), undefined],
  ['taken away with all others', () => stack.startOver('next'), undefined],
])('a screen that is %s ends the wait for it and for its dialogs', async (_, leave, expected) => {
  const { page, result } = await open('form')
  const dialog = page.show(() => null)
  leave(page)
  await arrive('next')
  expect([await result, await dialog.result, page.isOpen]).toEqual([expected, undefined, false])
})

test('things close by themselves only, in any order and once', async () => {
  const root = stack.topPage!
  const busy = root.show(() => null)
  const { page } = await open('detail')
  const question = root.show(() => null)
  expect(routes()).toEqual(['root', 'popup', 'popup', 'detail'])
  busy.close()
  busy.close()
  expect(routes()).toEqual(['root', 'popup', 'detail'])
  await open('form')
  page.close()
  root.close()
  expect(routes()).toEqual(['root', 'popup', 'form'])
  expect(question.isOpen).toBe(true)
  expect(page.show(() => null).isOpen).toBe(false)
})

test.each<[below: string[], left: string[]]>([
  [['orders'], ['root', 'orders']],
  [
    ['orders', 'detail'],
    ['root', 'orders'],
  ],
  [
    ['orders', 'typed'],
    ['root', 'orders', 'typed', 'orders'],
  ],
])('a list that takes the place of a form above %j also takes that of the same list', async (below, left) => {
  for (const route of below) {
    const { page } = await open(route)
    if (route !== 'detail') page.guard(() => true) // it may hold something
  }
  const { page: form } = await open('form')
  void form.replace('orders')
  await arrive('orders')
  expect(routes()).toEqual(left)
})

test('the last screen closes into the one that the app is left from', async () => {
  const home = (route: string) => (route === 'root' ? 'shell' : undefined)
  stack = new NavigatorStack({ load: async (route) => ({ name: route, page: blank }), closesInto: home })
  await stack.startOver('root')
  expect([stack.depth, stack.topPage!.isLast]).toEqual([1, false])
  expect(stack.back()).toBe(true)
  await settled()
  expect([routes(), stack.depth, stack.topPage!.isLast]).toEqual([['shell'], 0, true])
  stack.topPage!.close()
  expect([routes(), stack.back()]).toEqual([['shell'], false])
})

// The code of "late" is still on its way when something else happens.
test.each<[what: string, act: (root: PageEntry) => unknown, arrivals: string[], left: string[]]>([
  ['the sign-in ends', () => stack.startOver('login'), ['late', 'login'], ['login']],
  ['the sign-in has ended', () => stack.startOver('login'), ['login', 'late'], ['login']],
  ['its opener is replaced', (root) => root.replace('home'), ['late', 'home'], ['home', 'late']],
  ['its opener has been replaced', (root) => root.replace('home'), ['home', 'late'], ['home']],
  ['the back key calls it off', () => stack.back(), ['late'], ['root']],
  ['a second tap comes', (root) => root.push('late'), ['late'], ['root', 'late']],
])('a screen that loads while %s', async (_, act, arrivals, left) => {
  const root = stack.topPage!
  void root.push('late')
  void act(root)
  for (const route of arrivals) await arrive(route)
  expect(routes()).toEqual(left)
})
