import { type Point, type Rect, rect } from '../common/geometry'
import type { ChartAxis } from './options'
import type { VisibleRange } from './range'

/** What it takes to place a value along an axis. */
export interface AxisScale {
  readonly settings: ChartAxis
  readonly visibleRange: VisibleRange | undefined
  readonly isHorizontal: boolean
}

/** Where a value stands along its axis: 0 at the minimum in view, 1 at the maximum, mirrored on an inversed axis. */
export function valueToCoefficient(value: number, { visibleRange, settings }: AxisScale): number {
  if (!visibleRange) return 0
  const coefficient = (value - visibleRange.minimum) / visibleRange.delta
  return settings.isInversed ? 1 - coefficient : coefficient
}

function coefficientToValue(coefficient: number, { visibleRange, settings }: AxisScale): number {
  if (!visibleRange) return Number.NaN
  return visibleRange.minimum + visibleRange.delta * (settings.isInversed ? 1 - coefficient : coefficient)
}

/** The same as a pixel between two edges, made once for many values. */
export function pixelScale({ visibleRange, settings }: AxisScale, from: number, to: number): (value: number) => number {
  const { minimum = 0, delta = 1 } = visibleRange ?? {}
  const [start, end] = settings.isInversed ? [to, from] : [from, to]
  const pixelsPerUnit = (end - start) / delta
  return (value) => start + (value - minimum) * pixelsPerUnit
}

/** The pixel of a value pair in a rectangle; inverted, the x axis runs upwards and the y axis to the right. */
export function calculatePoint(
  x: number,
  y: number,
  xAxis: AxisScale,
  yAxis: AxisScale,
  isInverted: boolean,
  of: Rect,
) {
  const [along, up] = [valueToCoefficient(x, xAxis), valueToCoefficient(y, yAxis)]
  const [right, top] = isInverted ? [up, along] : [along, up]
  return { x: of.left + right * of.width, y: of.top + (1 - top) * of.height }
}

/** The value that an axis has beside a pixel of the rectangle. */
export const pointToValue = (axis: AxisScale, { left, bottom, width, height }: Rect, { x, y }: Point) =>
  coefficientToValue(axis.isHorizontal ? (x - left) / width : (bottom - y) / height, axis)

/** The rectangle drawn in from its edges. */
export const calculatePlotOffset = (of: Rect, offset: Point): Rect =>
  rect(of.left + offset.x, of.top + offset.y, of.width - 2 * offset.x, of.height - 2 * offset.y)
