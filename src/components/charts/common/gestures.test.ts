import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Point } from './geometry'
import { listenToTouches, type Touches } from './gestures'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/** An element that notes what it is told of fingers, and a way to send it their events. */
function touched(touchAction = 'none') {
  vi.stubGlobal('getComputedStyle', () => ({ touchAction }))
  const heard: string[] = []
  const note =
    (name: string) =>
    ({ x, y }: Point) =>
      heard.push(`${name} ${x} ${y}`)
  const touches: Touches = {
    pointerMove: note('move'),
    panDown: note('down'),
    panUpdate: note('pan'),
    panEnd: () => heard.push('end'),
    longPressMove: note('press'),
    longPressEnd: (isDropped) => heard.push(isDropped ? 'dropped' : 'pressed'),
  }
  const element = Object.assign(new EventTarget(), {
    getBoundingClientRect: () => ({ left: 0, top: 0 }),
    setPointerCapture() {},
  })
  listenToTouches(element as unknown as HTMLElement, touches)
  const send = (type: string, pointerId: number, clientX: number) =>
    element.dispatchEvent(Object.assign(new Event(type), { pointerId, clientX, clientY: 5 }))
  return { heard, send }
}

test('of two fingers the one that stays moves on', () => {
  const { heard, send } = touched()
  send('pointerdown', 1, 10)
  send('pointerdown', 2, 90)
  send('pointermove', 2, 99)
  send('pointerup', 1, 10)
  send('pointermove', 2, 80)
  send('pointerup', 2, 80)
  expect(heard).toEqual(['down 10 5', 'move 99 5', 'down 99 5', 'move 80 5', 'pan 80 5', 'end'])
})

test.each([
  ['pointerup', 'pressed'],
  ['pointercancel', 'dropped'],
])('a long press that ends by %s is %s', (type, end) => {
  const { heard, send } = touched()
  send('pointerdown', 1, 10)
  vi.advanceTimersByTime(500)
  send('pointermove', 1, 50)
  send(type, 1, 50)
  expect(heard).toEqual(['down 10 5', 'move 50 5', 'press 50 5', end])
})

test('fingers that the browser may take any time move nothing', () => {
  const { heard, send } = touched('manipulation')
  send('pointerdown', 1, 10)
  send('pointermove', 1, 50)
  send('pointercancel', 1, 50)
  expect(heard).toEqual(['down 10 5', 'end'])
})
