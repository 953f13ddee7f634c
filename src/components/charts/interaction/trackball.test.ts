import { expect, test } from 'vitest'
import { NumericAxis } from '../cartesian/options'
import { letters, line } from '../cartesian/testing'
import { ChartAlignment, TrackballDisplayMode } from '../common/enums'
import { rect } from '../common/geometry'
import { touchableChart } from './testing'
import { placeTrackballBox, TrackballBehavior } from './trackball'
import { findTrackballPoints } from './trackball_points'

const { floatAllPoints, groupAllPoints, nearestPoint } = TrackballDisplayMode

// Slots are 75 wide, a value of 1 is 40 high.
const { chart } = touchableChart({
  primaryYAxis: new NumericAxis({ isVisible: false, interval: 1 }),
  series: [line(letters(1, null, 3, 4)), line(letters(4, 2.5, 1, 4)), line(letters(3, 3, 3, 3), { isVisible: false })],
})
const labels = (x: number, y: number, mode: TrackballDisplayMode = floatAllPoints) =>
  findTrackballPoints(chart.pass!, { x, y }, mode).map(({ label }) => label)

test.each([
  ['the first slot, from its outer edge on', labels(1, 100), ['4', '1']],
  ['the series in their order', labels(1, 100, groupAllPoints), ['1', '4']],
  ['a missing value', labels(112, 100), ['2.5']],
  ['the higher point', labels(40, 60, nearestPoint), ['4']],
  ['the lower point', labels(40, 140, nearestPoint), ['1']],
  ['two in one place', labels(299, 0, nearestPoint), ['4', '4']],
])('finds %s', (_, found, expected) => expect(found).toEqual(expected))

test('a chart without points has nothing to show', () => {
  const empty = touchableChart({ series: [] }).chart.pass!
  expect(findTrackballPoints(empty, { x: 100, y: 100 }, nearestPoint)).toEqual([])
})

const place = (x: number, y: number, options = {}) =>
  placeTrackballBox({ x, y }, { width: 20, height: 14 }, new TrackballBehavior(options), rect(20, 10, 300, 200))

test.each([
  ['right of the point', place(100, 100), { left: 112, top: 88 }, { x: 105, y: 100 }],
  ['left of it at the right edge', place(290, 100), { left: 243, top: 88 }, { x: 285, y: 100 }],
  ['below it at the top', place(100, 31), { left: 112, top: 39.5 }, { x: 105, y: 31 }],
  ['inside the plot area at the bottom', place(100, 209), { left: 112, top: 186 }, { x: 105, y: 209 }],
])('a box stands %s', (_, { box, arrow }, corner, tip) => {
  expect(box).toMatchObject({ ...corner, width: 35, height: 24 })
  expect(arrow[0]).toEqual(tip)
})

test('one box for all hangs from the top or stands on the bottom, without an arrow', () => {
  const group = { tooltipDisplayMode: groupAllPoints }
  const hanging = place(100, 10, { ...group, tooltipAlignment: ChartAlignment.near })
  expect(hanging).toMatchObject({ box: { left: 112, top: 10 }, arrow: [] })
  expect(place(310, 210, { ...group, tooltipAlignment: ChartAlignment.far }).box).toMatchObject({
    right: 298,
    bottom: 210,
  })
})
