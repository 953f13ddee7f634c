import { expect, test, vi } from 'vitest'
import { actionType } from './action'
import { effectOf, page } from './component'
import type { Navigator } from './navigator'
import { turnOf } from './once'
import { PageStore } from './page_store'

test('each thing is done once at a time on a page, and again after it failed', async () => {
  const send = actionType<number>()
  const failures: (() => void)[] = []
  const request = vi.fn((_: number) => new Promise((_, fail) => failures.push(() => fail(new Error('broken')))))
  const list = page({
    initState: () => ({}),
    buildView: () => null,
    buildEffect: effectOf((_, once) => once(send, (_, id) => request(id))),
  })
  const [one, other] = [1, 2].map(() => new PageStore(list, {}, {} as Navigator).root)

  const first = one.dispatch(send(5))
  const second = one.dispatch(send(5))
  void one.dispatch(send(9))
  void other.dispatch(send(5))
  expect(request.mock.calls).toEqual([[5], [9], [5]])

  failures[0]()
  await Promise.all([first, second])
  expect(turnOf(one, send).isBusy).toBe(true)
  void one.dispatch(send(5))
  expect(request).toHaveBeenCalledTimes(4)
})
