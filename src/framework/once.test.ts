import { expect, test, vi } from 'vitest'
import { actionType } from './action'
import { effectOf, page } from './component'
import type { Navigator } from './navigator'
import { turnOf } from './once'
import { PageStore } from './page_store'

test('each thing is done once at a time on a page, and again after it failed', async () => {
  const send = actionType()
  const failures: (() => void)[] = []
  const request = vi.fn(() => new Promise((_, fail) => failures.push(() => fail(new Error('broken')))))
  const list = page({
    initState: () => ({}),
    buildView: () => null,
    buildEffect: effectOf((_, once) => once(send, request)),
  })
  const [one, other] = [1, 2].map(() => new PageStore(list, {}, {} as Navigator).root)

  const first = one.dispatch(send())
  const second = one.dispatch(send())
  void other.dispatch(send())
  expect(request).toHaveBeenCalledTimes(2)

  failures[0]()
  await Promise.all([first, second])
  expect(turnOf(one, send).isBusy).toBe(false)
  void one.dispatch(send())
  expect(request).toHaveBeenCalledTimes(3)
})
