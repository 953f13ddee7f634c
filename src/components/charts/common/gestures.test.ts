import { expect, test } from 'vitest'
import type { Point } from './geometry'
import { listenToTouches, type Touches } from './gestures'

test('of two fingers the one that stays moves on', () => {
  const heard: string[] = []
  const note =
    (name: string) =>
    ({ x, y }: Point) =>
      heard.push(`${name} ${x} ${y}`)
  const touches: Touches = { panDown: note('down'), panUpdate: note('pan'), panEnd: () => heard.push('end') }
  const element = Object.assign(new EventTarget(), {
    getBoundingClientRect: () => ({ left: 0, top: 0 }),
    setPointerCapture() {},
  })
  const end = listenToTouches(element as unknown as HTMLElement, touches)
  const send = (type: string, pointerId: number, clientX: number) =>
    element.dispatchEvent(Object.assign(new Event(type), { pointerId, clientX, clientY: 5 }))

  send('pointerdown', 1, 10)
  send('pointerdown', 2, 90)
  send('pointermove', 2, 99)
  send('pointerup', 1, 10)
  send('pointermove', 2, 80)
  send('pointerup', 2, 80)
  end()
  expect(heard).toEqual(['down 10 5', 'down 99 5', 'pan 80 5', 'end'])
})
