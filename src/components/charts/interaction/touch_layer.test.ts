import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Notifier } from '../common/layers'
import { TouchLayer } from './touch_layer'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('what a touch showed goes when its own time is over, and asks for a new picture each time', () => {
  let shown: number | undefined
  const repaint = new Notifier(() => {
    shown = undefined
    touchLayer.layer.paint(undefined as never)
  })
  const touchLayer = new TouchLayer<number>({
    name: 'test',
    repaint,
    find: ({ x }) => (x < 100 ? x : undefined),
    paint: (_, found) => {
      shown = found
    },
  })
  const seen = (act: () => void) => {
    act()
    return shown
  }
  expect(seen(() => touchLayer.show({ x: 1, y: 0 }))).toBe(1)
  touchLayer.hide(3000)
  expect(seen(() => vi.advanceTimersByTime(2500))).toBe(1)
  // The time of the first touch doesn't end what the second one shows.
  touchLayer.show({ x: 2, y: 0 })
  touchLayer.hide(3000)
  expect(seen(() => vi.advanceTimersByTime(2999))).toBe(2)
  expect(seen(() => vi.advanceTimersByTime(1))).toBeUndefined()

  expect(seen(() => touchLayer.show({ x: 3, y: 0 }))).toBe(3)
  expect(seen(() => touchLayer.hide())).toBeUndefined()
  touchLayer.show({ x: 4, y: 0 })
  expect(seen(() => touchLayer.show({ x: 100, y: 0 }))).toBeUndefined()
  expect(vi.getTimerCount()).toBe(0)
})
