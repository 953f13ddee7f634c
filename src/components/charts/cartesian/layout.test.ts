import { afterAll, beforeAll, expect, test } from 'vitest'
import type { Given } from '../common/settings'
import { setTextMeasure } from '../common/text'
import { placeLabels } from './axis_labels'
import { bindSeries, measureAxes } from './layout'
import { CartesianOptions, CategoryAxis, LineSeries, NumericAxis } from './options'

// Every character is 6 wide, every line 14 high.
beforeAll(() =>
  setTextMeasure((text) => {
    const lines = text.split('\n')
    return { width: 6 * Math.max(...lines.map(({ length }) => length)), height: 14 * lines.length }
  }),
)
afterAll(() => setTextMeasure())

type Row = readonly [x: unknown, y?: number]
const line = (rows: readonly Row[], more: Given<LineSeries> = {}) =>
  new LineSeries({ dataSource: rows, xValueMapper: ([x]) => x, yValueMapper: ([, y]) => y, ...more })

const layOut = (given: Given<CartesianOptions>, width = 300, height = 200) => {
  const options = new CartesianOptions(given)
  return measureAxes(
    bindSeries(options, () => true),
    options,
    { width, height },
  )
}

test('a month of values', () => {
  const days = Array.from({ length: 30 }, (_, day) => [String(day + 1).padStart(2, '0'), (day * 7) % 5] as const)
  const pass = layOut({
    primaryXAxis: new CategoryAxis({ interval: 1 }),
    primaryYAxis: new NumericAxis({ majorTickLines: { size: 0 } }),
    series: [line(days)],
  })
  const [x, y] = pass.axes
  expect(y.visibleRange).toMatchObject({ minimum: 0, maximum: 5, interval: 1 })
  expect(y.visibleLabels.map(({ text }) => text)).toEqual(['0', '1', '2', '3', '4', '5'])
  // 6 for a digit and 5 to the edge; 14 for the labels, 5 for the ticks and 5 to the edge.
  expect(pass.axisClipRect).toMatchObject({ left: 11, top: 0, right: 300, bottom: 176 })
  expect(x.visibleLabels).toHaveLength(30)
  expect(placeLabels(x).map(({ text }) => text)).toHaveLength(15)
  expect(pass.series[0].locate(pass.series[0].points[0])).toEqual({ x: 11 + 289 / 60, y: 176 })
})
