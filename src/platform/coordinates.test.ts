import { expect, test } from 'vitest'
import { distanceBetween, type Point, toMapPoint } from './coordinates'

const point = (lat: number, lon: number): Point => ({ lat, lon })
const near = ({ lat, lon }: Point) => ({ lat: expect.closeTo(lat, 6), lon: expect.closeTo(lon, 6) })

test.each([
  ['Beijing', point(39.915, 116.404), point(39.916404, 116.410244)],
  ['Beijing, north', point(39.911954, 116.377817), point(39.913345, 116.384047)],
  ['Shanghai', point(31.1774276, 121.5272106), point(31.175304, 121.531542)],
  ['Shenzhen', point(22.543847, 113.912316), point(22.540796, 113.917176)],
  ['abroad', point(48.8584, 2.2945), point(48.8584, 2.2945)],
])('%s lies elsewhere on the map than the phone says', (_, measured, onMap) => {
  expect(toMapPoint(measured)).toEqual(near(onMap))
})

test('distances are metres', () => {
  expect(distanceBetween(point(30, 120), point(31, 120))).toBeCloseTo(111_195, 0)
  expect(distanceBetween(point(30, 120), point(30, 121))).toBeCloseTo(96_298, -1)
  expect(distanceBetween(point(30, 120), point(30, 120))).toBe(0)
})
