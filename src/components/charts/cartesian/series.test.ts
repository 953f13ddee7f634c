import { describe, expect, test } from 'vitest'
import { ChartDataLabelAlignment, EmptyPointMode } from '../common/enums'
import { measureWithRuler } from '../common/testing'
import { chartThemes } from '../common/theme'
import { placeDataLabels } from './data_labels'
import { NumericAxis } from './options'
import { layOut, letters, line } from './testing'

measureWithRuler(6, 14)

const seriesOf = (...[rows, more]: Parameters<typeof line>) => layOut({ series: [line(rows, more)] }).series[0]

describe('a value is missing', () => {
  const { gap, zero, drop, average } = EmptyPointMode
  test.each([
    { mode: gap, values: [1, null, 7, 9], stands: [1, 1, 7, 9], lines: ['7-9'] },
    { mode: gap, values: [null, 4], stands: [0, 4], lines: [] },
    { mode: zero, values: [5, null, 7], stands: [5, 0, 7], lines: ['5-0', '0-7'] },
    { mode: drop, values: [5, null, 7], stands: [5, 5, 7], lines: ['5-7'] },
    { mode: average, values: [5, null, 8], stands: [5, 6.5, 8], lines: ['5-6.5', '6.5-8'] },
    { mode: average, values: [null, 4], stands: [2, 4], lines: ['2-4'] },
    { mode: average, values: [-3, null], stands: [-3, -1.5], lines: ['-3--1.5'] },
    { mode: average, values: [null], stands: [0], lines: [] },
  ])('$mode.name: $values', ({ mode, values, stands, lines }) => {
    const { points, segments } = seriesOf(letters(...values), { emptyPointSettings: { mode } })
    expect(points.map(({ yValue }) => yValue)).toEqual(stands)
    expect(segments.map(({ from, to }) => `${from.yValue}-${to.yValue}`)).toEqual(lines)
  })
})

test('what has no place on a numeric axis makes no point', () => {
  const rows = [
    [null, 1],
    [2, 1],
    ['text', 1],
    [4, 3],
  ] as const
  const { series } = layOut({ primaryXAxis: new NumericAxis(), series: [line(rows)] })
  expect(series[0].points.map(({ xValue }) => xValue)).toEqual([2, 4])
})

describe('data labels', () => {
  const placed = (values: readonly number[], more: Parameters<typeof line>[1] = {}, ...zoom: [number, number] | []) => {
    const given = { ...more, dataLabelSettings: { isVisible: true, ...more.dataLabelSettings } }
    const pass = layOut({ series: [line(letters(...values), given)] }, zoom.length ? zoom : undefined)
    return placeDataLabels(pass, chartThemes.light).map(({ point, labelRect, series }, index) => ({
      text: point.text,
      // From the point to the middle of the label.
      distance: labelRect.top + labelRect.height / 2 - series.locate(series.points[index]).y,
    }))
  }

  test('stand under a valley and over a peak, clear of the marker', () => {
    expect(placed([10, 20, 15])).toEqual([
      { text: '10', distance: 21 },
      { text: '20', distance: -21 },
      { text: '15', distance: -21 },
    ])
    const dataLabelSettings = { labelAlignment: ChartDataLabelAlignment.top }
    expect(placed([10, 20, 15], { dataLabelSettings })[1].distance).toBe(-17)
  })

  test('say a value in at most six places', () => {
    expect(placed([1 / 3, 12, 0.1 + 0.2]).map(({ text }) => text)).toEqual(['0.333333', '12', '0.3'])
  })

  test('give way to one another, unless they may overlap', () => {
    const crowd = Array.from({ length: 60 }, () => 5)
    expect(placed(crowd).length).toBeLessThan(30)
  })
})
