import { expect, test } from 'vitest'
import { desiredIntervalCount, niceInterval, normalRange, rangeOf, roundRange, stepsOf, zoomedRange } from './range'

test('asks for an interval of 1, 2, 5 or 10 that leaves the labels room', () => {
  expect(desiredIntervalCount(300, true, 3)).toBeCloseTo(4.797)
  expect(desiredIntervalCount(20, true, 3)).toBe(1)
  const cases = [
    [47, 4.797, 10],
    [1, 5, 0.2],
    [0.3, 3, 0.1],
    [60, 15, 5],
    [0, 5, 0],
    [Number.NaN, 5, 0],
  ]
  for (const [delta, count, interval] of cases) expect(niceInterval(delta, count)).toBe(interval)
})

test.each([
  { data: [3, 47], interval: 10, range: [0, 60] },
  { data: [40, 47], interval: 2, range: [36, 50] },
  { data: [-7.3, 10], interval: 2, range: [-10, 12] },
  { data: [-6.5, 10], interval: 2, range: [-8, 12] },
  { data: [-10, -3], interval: 2, range: [-12, -2] },
])('pads the values $data by $interval to $range', ({ data: [minimum, maximum], interval, range }) => {
  expect(normalRange(minimum, maximum, interval)).toMatchObject({ minimum: range[0], maximum: range[1] })
})

test('rounds a range outward, by whole intervals also where the quotient is not exact', () => {
  expect(roundRange(0.1, 0.3, 0.1, 0)).toMatchObject({ minimum: 0.1, maximum: 0.3 })
  expect(roundRange(3, 47, 10, 1)).toMatchObject({ minimum: -10, maximum: 60 })
})

test('keeps a zoomed window inside the range', () => {
  expect(zoomedRange(rangeOf(0, 100), 0.5, 0.75)).toMatchObject({ minimum: 50, maximum: 100, delta: 50 })
  expect(zoomedRange(rangeOf(0, 100), 0.5, 0.25)).toMatchObject({ minimum: 25, maximum: 75 })
})

test('steps reach the end without noise and always end', () => {
  expect(stepsOf(rangeOf(0, 1, 0.2))).toEqual([0, 0.2, 0.4, 0.6, 0.8, 1])
  expect(stepsOf(rangeOf(-0.3, 0.3, 0.1))).toEqual([-0.3, -0.2, -0.1, 0, 0.1, 0.2, 0.3])
  for (const interval of [0, -1, Number.NaN]) expect(stepsOf(rangeOf(0, 1, interval))).toEqual([])
  expect(stepsOf(rangeOf(0, Number.POSITIVE_INFINITY, 1))).toEqual([])
})
