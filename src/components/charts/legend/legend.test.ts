import { beforeEach, expect, test } from 'vitest'
import { ChartAlignment, DataMarkerType, LegendIconType, LegendItemOverflowMode, LegendPosition } from '../common/enums'
import { insets } from '../common/geometry'
import type { Given } from '../common/settings'
import { boundsOf, measureWithRuler } from '../common/testing'
import { legendIcon } from './icon'
import { type LegendItem, placeLegend } from './layout'
import { Legend } from './options'

const item = (text: string, index: number): LegendItem => ({
  text,
  index,
  isOff: false,
  color: 0xff112233,
  iconType: LegendIconType.seriesType,
  seriesType: 'line',
})
/** Texts 40, 50 and 60 wide make entries of 67, 77 and 87 by 26. */
const items = ['1234', '12345', '123456'].map(item)

const place = (given: Given<Legend>, width: number, height: number, margin?: ReturnType<typeof insets>) =>
  placeLegend(new Legend({ isVisible: true, ...given }), items, { width, height }, margin)

const wrap = { overflowMode: LegendItemOverflowMode.wrap }
const bottom = { position: LegendPosition.bottom }

beforeEach(() => measureWithRuler(10, 16))

test('entries fill rows and go on in the next one', () => {
  const one = place({ ...wrap, ...bottom }, 300, 305)
  expect(one.legend!.box).toMatchObject({ width: 241, height: 26 })
  const two = place({ ...wrap, ...bottom }, 200, 305)
  expect(two.legend).toMatchObject({ box: { width: 154, height: 52 }, isScrollable: false })
  expect(two.legend!.items.map(({ place: { left, top } }) => [left, top])).toEqual([
    [0, 0],
    [67, 0],
    [0, 26],
  ])
  expect(place({ ...wrap, ...bottom }, 90, 155).legend!.isScrollable).toBe(true)
})

test('entries that find no room can be scrolled to, or are left out', () => {
  const scroll = place(bottom, 140, 305)
  expect(scroll.legend).toMatchObject({ box: { width: 77, height: 26 }, isScrollable: true })
  expect(scroll.legend!.items).toHaveLength(3)
  expect(place({ ...bottom, overflowMode: LegendItemOverflowMode.none }, 140, 305).legend!.items).toHaveLength(1)
})

test('columns are as wide as their widest entry, and what is left out leaves no hole', () => {
  const placesOf = (texts: readonly string[], given: Given<Legend>, width: number, height: number) =>
    placeLegend(new Legend({ isVisible: true, ...given }), texts.map(item), { width, height }).legend!
  const columns = placesOf(['123456', '1', '1234'], { ...wrap, position: LegendPosition.left }, 700, 55)
  expect(columns.items.map(({ place: { left, top } }) => [left, top])).toEqual([
    [0, 0],
    [0, 26],
    [87, 0],
  ])
  expect(columns.box.width).toBe(87 + 67 + 10)
  const row = placesOf(['1', '123456', '12'], { ...bottom, overflowMode: LegendItemOverflowMode.none }, 100, 305)
  expect(row.items.map(({ text, place: { left } }) => [text, left])).toEqual([
    ['1', 0],
    ['12', 37],
  ])
})

test('the legend stands on its side of the plot, which gets the rest', () => {
  const at = (position: LegendPosition, margin?: ReturnType<typeof insets>) => {
    const { legend, plot } = place({ ...wrap, position }, 400, 300, margin)
    const { left, top, width, height } = plot
    return [legend!.box.left, legend!.box.top, left, top, width, height]
  }
  expect(at(LegendPosition.top)).toEqual([79.5, 5, 0, 36, 400, 269])
  expect(at(LegendPosition.bottom)).toEqual([79.5, 274, 0, 0, 400, 269])
  expect(at(LegendPosition.right)).toEqual([303, 111, 0, 0, 298, 300])
  expect(at(LegendPosition.bottom, insets(10))).toEqual([79.5, 269, 10, 10, 380, 254])
  expect(at(LegendPosition.left, insets(10))[3]).toBe(10)
})

test('a legend that would take more than it leaves gives way, and a hidden one takes nothing', () => {
  const tall = { ...wrap, ...bottom, isResponsive: true }
  expect(place(tall, 300, 53).legend).toBeDefined()
  expect(place(tall, 300, 52).legend).toBeUndefined()
  expect(place({ isVisible: false }, 300, 200).plot).toMatchObject({ left: 0, top: 0, width: 300, height: 200 })
  expect(place({ ...wrap, alignment: ChartAlignment.far }, 300, 400).legend!.box.left).toBe(300 - 241)
})

test('icons show the kind of series, and grey once it is off', () => {
  const line = { ...items[0], markerShape: DataMarkerType.circle }
  const [marker, stroke] = legendIcon(line, new Legend())
  expect(boundsOf(marker.path)).toMatchObject({ width: 8, height: 8 })
  expect([boundsOf(stroke.path).width, stroke.strokeWidth]).toEqual([16, 2])
  const [ring] = legendIcon({ ...items[0], seriesType: 'doughnut', isOff: true }, new Legend())
  expect(ring.fill).toBe(0xffd3d3d3)
  const [, border] = legendIcon(
    { ...items[0], iconType: LegendIconType.diamond },
    new Legend({ iconBorderWidth: 2, iconBorderColor: 0xff000000, opacity: 0.5 }),
  )
  expect(border).toMatchObject({ strokeWidth: 2, strokeColor: 0x80000000 })
})

test.each([
  ['stackedbar100', [-8.5, -7.2, 8.5, 7]],
  ['rangecolumn', [-7.2, -8, 7.2, 6]],
  ['steparea', [-8.5, -6, 6, 6]],
  ['funnel', [-6, -6, 6, 6]],
  ['scatter', [-12, -12, 12, 12]],
])('the icon of a %s series fills its place', (seriesType, edges) => {
  const [{ path }] = legendIcon({ ...items[0], seriesType }, new Legend())
  const { left, top, right, bottom } = boundsOf(path)
  expect([left, top, right, bottom].map((edge) => Number(edge.toFixed(3)))).toEqual(edges)
})
