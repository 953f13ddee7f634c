import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ActivationMode } from '../common/enums'
import type { Point } from '../common/geometry'
import { Notifier } from '../common/layers'
import { touchableChart } from '../interaction/testing'
import { TouchLayer } from '../interaction/touch_layer'
import type { FollowerBehavior } from './chart_options'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** A crosshair that only remembers where it stands. */
function chartWithFollower(more: Partial<FollowerBehavior>, zoomPanBehavior = {}) {
  let place: number | undefined
  const follower = new TouchLayer<Point>({
    name: 'follower',
    repaint: new Notifier(() => {
      place = undefined
      follower.layer.paint(undefined as never)
    }),
    find: (at) => at,
    paint: (_, { x }) => {
      place = x
    },
  })
  const crosshairBehavior: FollowerBehavior = {
    enable: true,
    activationMode: ActivationMode.longPress,
    shouldAlwaysShow: false,
    hideDelay: 0,
    makeLayer: () => follower,
    ...more,
  }
  const { touches } = touchableChart({ crosshairBehavior, zoomPanBehavior })
  const { pointerDown, panDown, panUpdate, longPress, longPressMove, pointerUp, doubleTap } = touches
  const acts: Readonly<Record<string, (at: Point) => void>> = {
    down(at) {
      pointerDown!(at, 1)
      panDown!(at)
    },
    drag: panUpdate!,
    press: longPress!,
    move: longPressMove!,
    up: (at) => pointerUp!(at, 1, false),
    double: doubleTap!,
    wait: ({ x }) => vi.advanceTimersByTime(x),
  }
  /** Steps such as "down 1, drag 2", and where the crosshair stands after each. */
  return (steps: string) =>
    steps.split(', ').map((step) => {
      const [act, x] = step.split(' ')
      acts[act]({ x: Number(x), y: 0 })
      return place
    })
}

const { singleTap, doubleTap, none } = ActivationMode
const off = undefined

test.each<[string, (number | undefined)[], Partial<FollowerBehavior>, object?]>([
  ['down 1, drag 2, up 2', [off, off, off], {}],
  ['down 1, press 1, move 3, up 3, down 4, drag 5', [off, 1, 3, off, off, off], {}],
  ['down 1, press 1, move 3, up 3', [off, off, off, off], {}, { enableSelectionZooming: true }],
  ['down 1, drag 2, up 2', [1, 2, off], { activationMode: singleTap }],
  ['down 1, up 1, wait 80, down 2, wait 80', [1, 1, 1, 2, 2], { activationMode: singleTap, hideDelay: 90 }],
  ['down 1, up 1, wait 9999', [1, 1, 1], { activationMode: singleTap, shouldAlwaysShow: true }],
  ['down 1, up 1, double 1, wait 199, wait 1', [off, off, 1, 1, off], { activationMode: doubleTap }],
  ['down 1, press 1, double 1', [off, off, off], { activationMode: none }],
])('a crosshair through %s', (steps, places, settings, zoom) => {
  expect(chartWithFollower(settings, zoom)(steps)).toEqual(places)
})
