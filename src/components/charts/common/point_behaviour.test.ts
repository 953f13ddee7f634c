import { expect, test, vi } from 'vitest'
import { ChartState, type MakeKind } from './chart'
import { ActivationMode } from './enums'
import { ChartOptions } from './options'
import { PointBehaviour } from './point_behaviour'
import type { PointInfo, PointSeries } from './points'
import type { Given } from './settings'
import { take } from './settings'
import { stopClock } from './testing'

class TestOptions extends ChartOptions {
  readonly count: number = 0

  constructor(given: Given<TestOptions>) {
    super()
    take(this, given)
  }
}

/** A chart whose points lie side by side, one pixel each. */
function testChart(series: object, options: Given<TestOptions> = {}) {
  stopClock()
  const tooltip = { show: vi.fn(), hide: vi.fn(), stop: vi.fn(), layer: undefined as never }
  const selectionSettings = { enable: true, selectedColor: 1, unselectedOpacity: 0.5 }
  const settings = { selectionSettings, initialSelectedDataIndexes: [], ...series } as unknown as PointSeries
  let behaviour!: PointBehaviour<TestOptions>
  const kind: MakeKind<TestOptions, number> = (chart) => {
    const find = ({ x }: { x: number }) => (x < chart.options.count ? x : undefined)
    behaviour = new PointBehaviour(chart, { series: () => settings, find, tooltip })
    return { touches: behaviour.touches, layers: () => [], entries: () => [0], pass: () => follow(chart.options.count) }
  }
  const follow = (count: number) => {
    behaviour.follow(Array.from({ length: count }))
    return count
  }
  const all = (count: number) => new TestOptions({ count, tooltipBehavior: { enable: true }, ...options })
  const chart = new ChartState(all(4), kind)
  chart.resize({ width: 100, height: 100 })
  chart.render()
  const tap = (x: number) => {
    behaviour.touches.pointerDown!({ x, y: 0 }, 1)
    behaviour.touches.pointerUp!({ x, y: 0 }, 1, false)
    chart.render()
  }
  return { chart, behaviour, tap, tooltip, update: (count: number) => chart.update(all(count)) }
}

test('a tap selects one point, and lets the only selected one go', () => {
  const { behaviour, tap } = testChart({ initialSelectedDataIndexes: [1, 1] })
  const selected = [2, 2, 3, 0, 9].map((x) => {
    tap(x)
    return [...behaviour.selectionData]
  })
  expect(selected).toEqual([[2], [], [3], [0], [0]])
})

test('with several allowed each tap turns one on or off', () => {
  const { behaviour, tap } = testChart({ initialSelectedDataIndexes: [1] }, { enableMultiSelection: true })
  for (const x of [2, 3, 1]) tap(x)
  expect(behaviour.selectionData).toEqual([2, 3])
  expect(behaviour.style({ fill: 7 } as PointInfo, 2).fill).toBe(1)
  expect(behaviour.style({ fill: 7 } as PointInfo, 0)).toMatchObject({ fill: 7, opacity: 0.5 })
})

test('one point stands out at a time, starts so only once, and is forgotten with its data', () => {
  const { behaviour, tap, update } = testChart({
    explode: true,
    explodeIndex: 3,
    explodeGesture: ActivationMode.singleTap,
  })
  expect(behaviour.explodedPoints).toEqual([3])
  update(3)
  expect(behaviour.explodedPoints).toEqual([])
  tap(1)
  update(4)
  expect(behaviour.explodedPoints).toEqual([1])
  tap(1)
  expect(behaviour.explodedPoints).toEqual([])
})

test('the tooltip shows for a tap on a point, not for one that is gone, beside one or cancelled', () => {
  const { behaviour, tap, tooltip, update } = testChart({})
  tap(9)
  behaviour.touches.pointerDown!({ x: 3, y: 0 }, 1)
  update(3)
  behaviour.touches.pointerUp!({ x: 3, y: 0 }, 1, false)
  behaviour.touches.pointerDown!({ x: 1, y: 0 }, 1)
  behaviour.touches.pointerUp!({ x: 1, y: 0 }, 1, true)
  expect(tooltip.show).not.toHaveBeenCalled()
  tap(2)
  expect(tooltip.show).toHaveBeenCalledWith({ x: 2, y: 0 })
})
