import { CartesianOptions } from '../cartesian/chart_options'
import { CategoryAxis } from '../cartesian/options'
import { cartesianKind } from '../cartesian/state'
import { ChartState } from '../common/chart'
import type { Point } from '../common/geometry'
import type { Given } from '../common/settings'
import { measureWithRuler, stopClock } from '../common/testing'

/** A chart 300 wide and 200 high whose axes take no room unless they are given, and what fingers do to it. */
export function touchableChart(given: Given<CartesianOptions>) {
  measureWithRuler(6, 14)
  const time = stopClock()
  const axis = new CategoryAxis({ isVisible: false })
  const optionsWith = (more: Given<CartesianOptions>) => new CartesianOptions({ primaryXAxis: axis, ...given, ...more })
  const chart = new ChartState(optionsWith({}), cartesianKind)
  chart.resize({ width: 300, height: 200 })
  chart.render()
  const { touches } = chart.kind
  const at = ([x, y]: Place): Point => ({ x, y })
  const lift = (place: Place) => {
    touches.pointerUp!(at(place), 1, false)
    chart.render()
  }
  return {
    chart,
    touches,
    time,
    update: (more: Given<CartesianOptions>) => chart.update(optionsWith(more)),
    /** Where both fingers touch down, and where they go. */
    pinch(...steps: readonly (readonly [x1: number, y1: number, x2: number, y2: number])[]) {
      steps.forEach(([x1, y1, x2, y2], index) => {
        const handle = index ? touches.pointerMove! : touches.pointerDown!
        handle({ x: x1, y: y1 }, 1)
        handle({ x: x2, y: y2 }, 2)
        chart.render()
      })
      touches.pointerUp!({ x: 0, y: 0 }, 2, false)
      lift([0, 0])
    },
    drag(...places: readonly Place[]) {
      touches.pointerDown!(at(places[0]), 1)
      touches.panDown!(at(places[0]))
      for (const place of places) touches.panUpdate!(at(place))
      lift(places.at(-1)!)
    },
    /** A long press, then a drag, which a second finger may end. */
    draw(from: Place, to: Place, isDropped = false) {
      touches.pointerDown!(at(from), 1)
      touches.panDown!(at(from))
      touches.longPress!(at(from))
      touches.longPressMove!(at(to))
      touches.longPressEnd!(isDropped)
      lift(to)
    },
    doubleTap(...place: Place) {
      touches.doubleTap!(at(place))
      chart.render()
    },
  }
}

export type Place = readonly [x: number, y: number]
