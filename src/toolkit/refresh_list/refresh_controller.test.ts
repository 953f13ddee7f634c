import { expect, test } from 'vitest'
import { RefreshController } from './refresh_controller'

test('loads by itself once for each arrival at the end', async () => {
  const list = new RefreshController()
  const load = (outcome: 'more' | 'noMore' | 'failed') =>
    list.run(
      'load',
      async () => {},
      () => outcome,
    )

  expect(list.arrives(false, 10)).toBe(false)
  expect(list.arrives(true, 10)).toBe(true)
  const loading = load('failed')
  expect(list.arrives(true, 10)).toBe(false)
  await loading
  expect(list.arrives(true, 10), 'still there after a failure').toBe(false)
  list.arrives(false, 10)
  expect(list.arrives(true, 10), 'scrolled away and back').toBe(true)
  await load('more')
  expect(list.arrives(true, 20), 'new rows that do not fill the screen').toBe(true)
  await load('noMore')
  expect(list.arrives(true, 25)).toBe(false)
})

test('an unreadable answer ends the load as failed', async () => {
  const list = new RefreshController()
  const broken = list.run(
    'refresh',
    () => Promise.reject(new TypeError('no list')),
    () => 'more',
  )
  await expect(broken).rejects.toThrow('no list')
  expect(list).toMatchObject({ doing: undefined, failed: new Set(['refresh']) })
})
