import { expect, test } from 'vitest'
import { NumericAxis } from '../cartesian/options'
import { letters, line } from '../cartesian/testing'
import { DataMarkerType } from '../common/enums'
import { type Point, rect } from '../common/geometry'
import { TooltipBehavior } from '../common/options'
import type { Given } from '../common/settings'
import { measureWithRuler } from '../common/testing'
import { setTextMeasure } from '../common/text'
import type { TooltipPoint } from '../common/tooltip_point'
import { findTooltipPoint } from './cartesian_tooltip'
import { touchableChart } from './testing'
import { placeTooltip, popInFactor } from './tooltip'

measureWithRuler(6, 14)

const place = (anchor: Point, point: Partial<TooltipPoint> = {}, options: Given<TooltipBehavior> = {}) =>
  placeTooltip(
    { anchor, bounds: rect(20, 10, 300, 200), text: 'abcde : 5', tokens: {}, ...point },
    new TooltipBehavior(options),
  )

// The text is 54 wide and 14 high, the box 69 by 24.
test.each([
  ['in the middle', { x: 170, y: 100 }, { left: 135.5, top: 71, edge: undefined, isAbove: true, tipY: 100 }],
  ['near the top', { x: 170, y: 34 }, { left: 135.5, top: 39, edge: undefined, isAbove: false, tipY: 34 }],
  ['above the plot area', { x: 170, y: 5 }, { left: 135.5, top: 15, edge: undefined, isAbove: false, tipY: 10 }],
  ['at the left', { x: 20, y: 100 }, { left: 25, top: 71, edge: 'left', isAbove: true, tipY: 100 }],
  ['at the right', { x: 319, y: 100 }, { left: 246, top: 71, edge: 'right', isAbove: true, tipY: 100 }],
])('a box for a point %s', (_, anchor, { left, top, tipY, ...rest }) => {
  expect(place(anchor)).toMatchObject({ ...rest, box: { left, top, width: 69, height: 24 }, tip: { y: tipY } })
})

test('the name of the series, a line and the marker beside the text', () => {
  const marker = { shape: DataMarkerType.circle, color: 0 }
  const placed = place({ x: 170, y: 100 }, { header: 'A longer name', marker, padding: 5 })
  expect(placed).toMatchObject({
    box: { left: 117.5, top: 42, width: 105, height: 48 },
    header: { at: { x: 131, y: 47 } },
    dividerY: 66,
    marker: { x: 143, y: 78 },
    text: { at: { x: 153, y: 71 } },
  })
})

test('a format names values; what a point has not stays a name', () => {
  const tokens = { 'point.x': '$&', 'point.y': '7', 'series.name': undefined }
  const text = (format: string, point = {}) => place({ x: 170, y: 100 }, { tokens, ...point }, { format })?.text.text
  expect(text('point.x: point.y% point.y series.name')).toBe('$&: 7% 7 series.name')
  expect(text('')).toBeUndefined()
  expect(text('', { header: 'A' })).toBe('')
})

test('a text too long for a small chart gets smaller letters', () => {
  setTextMeasure((text, { fontSize = 0 }) => ({ width: (text.length * fontSize) / 2, height: fontSize }))
  const widthIn = (width: number) => {
    const placed = place({ x: 50, y: 50 }, { bounds: rect(0, 0, width, 100) })!
    return [placed.textStyle.fontSize, placed.box.width]
  }
  expect([300, 70, 20].map(widthIn)).toEqual([
    [12, 69],
    [10, 60],
    [8, 51],
  ])
  measureWithRuler(6, 14)
})

test('pops in, past its size and back', () => {
  expect([0, 0.1, 1].map(popInFactor)).toEqual([0, 0, 1])
  expect(Math.max(...[0.5, 0.6, 0.7].map(popInFactor))).toBeGreaterThan(1)
})

test('of figures that come late it tells once their line stands', () => {
  const { chart, time, update } = touchableChart({ series: [line([])] })
  time.pass(2000)
  chart.render()
  update({ series: [line(letters(1))] })
  const tell = () => findTooltipPoint(chart, chart.pass!.series[0].locate(chart.pass!.series[0].points[0]))?.().text
  expect(tell()).toBeUndefined()
  time.pass(2000)
  chart.render()
  expect(tell()).toBe('a : 1')
})

test('on a line it tells of the nearest point within reach, or of the one drawn last in its place', () => {
  const { chart, update } = touchableChart({
    primaryYAxis: new NumericAxis({ isVisible: false }),
    series: [
      line(letters(2, null, 4.0004, 4), { name: 'First', animationDuration: 0 }),
      line(letters(2, 2), { animationDuration: 0 }),
    ],
  })
  const [{ points }] = chart.pass!.series
  const first = chart.pass!.series[0].locate(points[0])
  const third = chart.pass!.series[0].locate(points[2])
  const at = ({ x, y }: Point, dx: number, dy: number) => findTooltipPoint(chart, { x: x + dx, y: y + dy })?.()
  expect(at(first, 0, 0)).toMatchObject({ header: 'Series 1', padding: 2, tokens: { 'series.name': undefined } })
  expect(at(third, 22, -23)).toMatchObject({ header: 'First', text: 'c : 4.0', anchor: third })
  expect(at(third, 24, 0)).toBeUndefined()
  // The missing value has no place of its own to touch.
  expect(at({ x: 112.5, y: 199 }, 0, 0)).toBeUndefined()
  // A busy month: the next marker is 10 pixels away.
  const days = Array.from({ length: 30 }, (_, day) => [day, day % 2] as const)
  update({ series: [line(days, { animationDuration: 0 })] })
  const [month] = chart.pass!.series
  for (const point of month.points)
    expect(at(month.locate(point), 0, 0)).toMatchObject({ text: `${point.x} : ${point.yValue}` })
})
