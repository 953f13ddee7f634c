import { beforeEach, expect, test } from 'vitest'
import { ChartDataLabelPosition, EmptyPointMode, SmartLabelMode } from '../common/enums'
import { rect } from '../common/geometry'
import { isPointInPolygon } from '../common/path'
import { measureWithRuler } from '../common/testing'
import { black, chartThemes, white } from '../common/theme'
import { placeFunnelLabels } from './labels'
import { funnelPoints, layOutFunnel } from './layout'
import { FunnelChartOptions, FunnelSeries } from './options'

type Values = readonly (number | undefined)[]

/** A plot of 400 by 300 with a margin of 10: the funnel is 304 by 224, its neck 76 by 56, its corner at (48, 38). */
function layOut(values: Values, given: object = {}, toggled: number[] = [], exploded: number[] = []) {
  const series = new FunnelSeries({
    dataSource: values,
    xValueMapper: (_, index) => `s${index}`,
    yValueMapper: (value) => value,
    ...given,
  })
  const options = new FunnelChartOptions({ series, ...given })
  const pass = layOutFunnel(options, funnelPoints(options, new Set(toggled)), rect(0, 0, 400, 300), exploded)
  return { options, pass, heights: pass.points.map(({ region }) => region.height / 224) }
}

beforeEach(() => measureWithRuler(10, 16))

test('segments are as high as their shares, the last on top', () => {
  const round = (numbers: number[]) => numbers.map((number) => Number(number.toFixed(4)))
  expect(round(layOut([10, 20, 30]).heights)).toEqual([0.1667, 0.3333, 0.5])
  expect(round(layOut([10, -20, 30], { gapRatio: 0.02 }).heights)).toEqual([0.1633, 0.3267, 0.49])
  expect(round(layOut([10, 20, 30], { gapRatio: 1.5 }).heights)).toEqual([0, 0, 0])
  expect(round(layOut([0, 0]).heights)).toEqual([0, 0])
  expect(round(layOut([10, 20, 30], {}, [1]).heights)).toEqual([0.25, 0, 0.75])
  expect(layOut([4, undefined, 8], { emptyPointSettings: { mode: EmptyPointMode.average } }).pass.points).toHaveLength(
    3,
  )
})

test('the corners follow the slanted sides and bend into the neck', () => {
  const { pass } = layOut([50, 50])
  const corners = pass.points.map(({ pathRegion }) => pathRegion.map(({ x, y }) => [Math.round(x), y]))
  expect(corners[1]).toEqual([
    [48, 38],
    [352, 38],
    [276, 150],
    [276, 150],
    [124, 150],
    [124, 150],
  ])
  expect(corners[0]).toEqual([
    [124, 150],
    [276, 150],
    [238, 206],
    [238, 262],
    [162, 262],
    [162, 206],
  ])
  expect(pass.points[1].regionCenter).toEqual({ x: 200, y: 94 })
  const moved = layOut([50, 50], {}, [], [1]).pass.points
  expect(moved.map(({ regionCenter }) => regionCenter.x)).toEqual([200, 238])
  // What two segments share belongs to the lower one.
  expect(pass.points.findIndex(({ pathRegion }) => isPointInPolygon(pathRegion, { x: 200, y: 150 }))).toBe(0)
})

test('a label that does not fit its segment stays, goes or moves beside the funnel', () => {
  const place = (smartLabelMode: SmartLabelMode) => {
    const { options, pass } = layOut([60, 5, 60], { smartLabelMode, dataLabelSettings: { isVisible: true } })
    return placeFunnelLabels(options, pass, chartThemes.light)
  }
  const texts = (mode: SmartLabelMode) => place(mode).map((label) => `${label.point.text} ${label.renderPosition.name}`)
  expect(texts(SmartLabelMode.none)).toEqual(['60 inside', '5 inside', '60 inside'])
  expect(texts(SmartLabelMode.hide)).toEqual(['60 inside', '60 inside'])
  expect(texts(SmartLabelMode.shift)).toEqual(['60 inside', '5 outside', '60 inside'])
  // The first painting already has the colours that read on the segment and beside it.
  const [dark, aside] = place(SmartLabelMode.shift)
  expect([dark.style.color, aside.style.color]).toEqual([white, black])
  expect(aside.labelRect.left).toBe(200 + 152 - 2)
})

test('outside labels stack from the bottom and keep their distance', () => {
  const labelSettings = { isVisible: true, labelPosition: ChartDataLabelPosition.outside }
  const { options, pass } = layOut([40, 2, 2, 40], { dataLabelSettings: labelSettings, width: '50%' })
  const labels = placeFunnelLabels(options, pass, chartThemes.light)
  expect(labels.map(({ point }) => point.text)).toEqual(['40', '2', '40'])
})
