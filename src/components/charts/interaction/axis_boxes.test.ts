import { expect, test } from 'vitest'
import { CategoryAxis, NumericAxis } from '../cartesian/options'
import { layOut, line } from '../cartesian/testing'
import type { Point } from '../common/geometry'
import { measureWithRuler } from '../common/testing'
import { placeAxisBoxes } from './axis_boxes'

measureWithRuler(6, 14)

const pass = layOut({
  primaryXAxis: new CategoryAxis(),
  primaryYAxis: new NumericAxis({ interval: 1 }),
  axes: [
    new NumericAxis({ name: 'far', opposedPosition: true, interactiveTooltip: { decimalPlaces: 1 } }),
    new NumericAxis({ name: 'silent', opposedPosition: true, interactiveTooltip: { enable: false } }),
  ],
  series: [
    line([['Long name', 0], ['B', 4], ['K', 4]]), // biome-ignore format: one row
    line(
      [
        ['B', 0],
        ['K', 30],
      ],
      { yAxisName: 'far' },
    ),
    line([['B', 30]], { yAxisName: 'silent' }),
  ],
})
const { left, top, right, bottom } = pass.axisClipRect
const boxes = (...points: Point[]) => placeAxisBoxes(pass, points)
const texts = (...points: Point[]) => boxes(...points).map((each) => each.map(({ text }) => text).join())

test('each axis that may speak tells its value', () => {
  expect(texts({ x: left, y: bottom })).toEqual(['Long name', '0', '0'])
  expect(texts({ x: right, y: top })).toEqual(['K', '5', '40'])
  expect(texts({ x: (left + right) / 2, y: (top + bottom) / 2.2 })).toEqual(['B', '2.727', '21.8'])
})

test('a box keeps inside chart and plot area, while its arrow stays at the point', () => {
  // The plot area is 16 to 244 by 0 to 176; below and beside it there is less room than a box takes.
  const [[below], [beside]] = boxes({ x: 19, y: 0 })
  expect(below).toMatchObject({ box: { left: 16, top: 175.5, width: 64, height: 24 }, textAt: { x: 21, y: 180.5 } })
  expect(below.arrow).toEqual([
    { x: 19, y: 168.5 },
    { x: 53, y: 175.5 },
    { x: 43, y: 175.5 },
  ])
  expect(beside).toMatchObject({ box: { left: 0.5, top: 0.5, width: 16 }, arrow: [{ x: 23.5, y: 0 }, {}, {}] })
})

test('two boxes beside an axis are equally wide', () => {
  const [[one, other], , [first, second]] = boxes({ x: 20, y: 176 }, { x: 130, y: 80 })
  expect([one, other].map(({ box }) => box.width)).toEqual([64, 16])
  expect([first, second].map(({ text, box }) => [text, box.width])).toEqual([
    ['0', 34],
    ['21.8', 34],
  ])
})
