import { EmptyPointMode } from '../common/enums'
import type { Datum } from '../common/series'
import type { Color } from '../common/theme'

export interface CartesianChartPoint {
  /** As the application gave it. */
  readonly x: unknown
  /** Where it stands on its axes: the number itself, or the slot of a category. */
  xValue: number
  readonly yValue: number
  readonly color?: Color
  /** In place of the value in its data label. */
  readonly text?: string
  /** It had no value and was given one. */
  readonly isEmpty: boolean
  /** It has no value, and the line breaks here. */
  readonly isGap: boolean
  /** It has no value, and the line passes over it. */
  readonly isDrop: boolean
}

export function makePoints(data: readonly Datum[], mode: EmptyPointMode): CartesianChartPoint[] {
  const points: CartesianChartPoint[] = []
  data.forEach(({ x, y, color, text }, index) => {
    const isMissing = y === undefined
    const before = points.at(-1)?.yValue ?? 0
    const substitute = () => {
      if (mode === EmptyPointMode.zero) return 0
      return mode === EmptyPointMode.average ? (before + (data[index + 1]?.y ?? 0)) / 2 : before
    }
    const isGap = isMissing && mode === EmptyPointMode.gap
    const isDrop = isMissing && mode === EmptyPointMode.drop
    const yValue = y ?? substitute()
    points.push({ x, xValue: 0, yValue, color, text, isEmpty: isMissing && !isGap && !isDrop, isGap, isDrop })
  })
  return points
}
