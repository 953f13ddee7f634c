import type { ChartDataLabelPosition, Position } from './enums'
import type { Rect } from './geometry'
import type { Color } from './theme'

/**
 * One point of a chart without axes. A slice and a segment each add their own geometry.
 *
 * `isVisible` is false for a point without a value and for one that the legend switched off; the latter keeps its
 * place in the list, so that indexes, colours and legend entries stay.
 */
export interface PointInfo {
  readonly x: unknown
  readonly y?: number
  readonly text: string
  readonly fill: Color
  readonly borderColor: Color
  readonly borderWidth: number
  readonly isEmpty: boolean
  readonly isVisible: boolean
}

/** Where the label of a point came to stand. */
export interface PlacedLabel {
  readonly dataLabelSide: Position
  readonly renderPosition: ChartDataLabelPosition
  readonly labelRect: Rect
  /** An inside label that collided and was moved out. */
  readonly saturationRegionOutside: boolean
}
