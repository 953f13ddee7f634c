import { expect, test } from 'vitest'
import { install } from '../../common/surface'
import { type Context, page } from '../../framework/component'
import { NavigatorStack } from '../../toolkit/navigator/stack'
import { LoadingPage } from './loading_page'

const blank = page({ initState: () => ({}), buildView: () => null })
install({ busy: ({ navigator }) => navigator.show(() => null) })

test.each<[what: string, meanwhile: (stack: NavigatorStack) => unknown, left: number[]]>([
  ['nothing happens', () => {}, [3, 2, 2]],
  ['the user dismisses the upper one', (stack) => stack.back(), [2, 2, 2]],
  ['the sign-in ends', (stack) => stack.startOver('login'), [1, 1, 1]],
])('closes its own overlays, one at a time, and no screen: %s', async (_, meanwhile, left) => {
  const stack = new NavigatorStack({ load: async (name) => ({ name, page: blank }) })
  await stack.startOver('list')
  void stack.topPage!.push('form')
  await new Promise((resolve) => setTimeout(resolve))

  const loading = new LoadingPage({ navigator: stack.topPage! } as unknown as Context)
  loading.show()
  loading.show()
  await meanwhile(stack)
  const counts = left.map(() => {
    loading.close()
    return stack.entries.length
  })
  expect(counts).toEqual(left)
})
