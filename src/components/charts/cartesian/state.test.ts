import { expect, test } from 'vitest'
import { ChartState } from '../common/chart'
import { measureWithRuler, stopClock } from '../common/testing'
import { CartesianOptions } from './chart_options'
import { CategoryAxis } from './options'
import { cartesianKind } from './state'
import { letters, line } from './testing'

measureWithRuler(6, 14)

const optionsOf = (areVisible: readonly boolean[], rise = 0) =>
  new CartesianOptions({
    primaryXAxis: new CategoryAxis(),
    series: areVisible.map((isVisible, index) => line(letters(1 + rise, 5, 3 + index), { isVisible })),
  })

function start(...areVisible: boolean[]) {
  const time = stopClock()
  const chart = new ChartState(optionsOf(areVisible), cartesianKind)
  chart.resize({ width: 300, height: 200 })
  chart.render()
  const shown = () => chart.pass!.series.filter(({ isVisible }) => isVisible).map(({ index }) => index)
  const toggle = (index: number) => {
    chart.toggle(index)
    chart.render()
  }
  return { chart, time, shown, toggle }
}

test('what the legend hides stays hidden until its own settings change', () => {
  const { chart, shown, toggle } = start(true, true, false)
  expect(shown()).toEqual([0, 1])
  toggle(0)
  chart.resize({ width: 320, height: 200 })
  chart.redraw()
  chart.render()
  expect(shown()).toEqual([1])

  chart.update(optionsOf([true, true, false], 1))
  expect(shown()).toEqual([1])
  chart.update(optionsOf([true, true, true], 1))
  expect(shown()).toEqual([1, 2])
  chart.update(optionsOf([false, true, true], 1))
  chart.update(optionsOf([true, true, true], 1))
  toggle(2)
  expect(shown()).toEqual([0, 1])
  // A hidden series keeps its colour for itself.
  expect(chart.pass!.series[1].color).toBe(chart.options.palette[1])
})

test('with every series hidden the axis of categories is empty, and full again afterwards', () => {
  const { chart, toggle } = start(true)
  const texts = () => chart.pass!.axes[0].visibleLabels.map(({ text }) => text)
  toggle(0)
  expect(texts()).toEqual([])
  toggle(0)
  expect(texts()).toEqual(['a', 'b', 'c'])
})

test('the entry animation runs once for new figures, not for a new size, and not on a zoomed chart', () => {
  const { chart, time } = start(true)
  const run = (milliseconds: number) => {
    time.pass(milliseconds)
    chart.render()
    return chart.entryValue()
  }
  expect(run(750)).toBe(0.5)
  chart.resize({ width: 320, height: 200 })
  expect(run(375)).toBe(0.75)
  expect(run(375)).toBe(1)
  chart.update(optionsOf([true]))
  expect(run(0)).toBe(1)
  chart.update(optionsOf([true], 1))
  expect(run(0)).toBe(0)
  run(1500)

  chart.pass!.axes[0].zoomTo(0.5, 0.25)
  chart.update(optionsOf([true], 2))
  expect(run(0)).toBe(1)
  expect(chart.pass!.axes[0]).toMatchObject({ zoomFactor: 0.5, zoomPosition: 0.25 })
})
