import type { Rect } from '../common/geometry'
import type { AxisState } from './axis'
import type { SeriesState } from './series'

/** The series with their points, bound to their axes. It changes with the options and the legend, not with the size. */
export interface BoundSeries {
  /** The primary x axis, the primary y axis, then the others. */
  readonly axes: readonly AxisState[]
  readonly series: readonly SeriesState[]
  /** The x axis runs upwards and the y axis to the right. */
  readonly isInverted: boolean
}

export const sides = ['bottom', 'top', 'left', 'right'] as const
export type Side = (typeof sides)[number]

/** Everything that the painters and the touches need, in pixels of the plot area's own element. */
export interface CartesianPass extends BoundSeries {
  /** The element: from (0, 0) to its size. Axis labels stand in it too. */
  readonly containerRect: Rect
  /** The part of it that holds the series. */
  readonly axisClipRect: Rect
  /** The visible axes on each side, innermost first. */
  readonly sides: Readonly<Record<Side, readonly AxisState[]>>
}
