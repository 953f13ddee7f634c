import { expect, test } from 'vitest'
import type { Canvas } from '../common/text'
import { LineTracer } from './line_tracer'

type Spot = readonly [x: number, y: number]

/** What a line shows in each column of device pixels: where it comes in, how far it reaches, where it goes out. */
function columnsOf(points: readonly Spot[], perPixel: number) {
  const columns = new Map<number, number[]>()
  for (const [x, y] of points) {
    const column = Math.floor(x * perPixel)
    columns.set(column, [...(columns.get(column) ?? []), y])
  }
  return [...columns].map(([column, ys]) => [column, ys[0], Math.min(...ys), Math.max(...ys), ys.at(-1)])
}

test('thousands of points in a few columns of pixels show the same line with a few', () => {
  const drawn: Spot[] = []
  const put = (x: number, y: number) => drawn.push([x, y])
  const canvas = { getTransform: () => ({ a: 2 }), moveTo: put, lineTo: put } as unknown as Canvas
  const points = Array.from({ length: 10_000 }, (_, index): Spot => [index / 100, (index * 7919) % 1013])

  const tracer = new LineTracer(canvas)
  tracer.moveTo(...points[0])
  for (const point of points.slice(1)) tracer.lineTo(...point)
  tracer.end()
  expect(columnsOf(drawn, 2)).toEqual(columnsOf(points, 2))
  expect(drawn.length).toBeLessThanOrEqual(4 * 200)
})
