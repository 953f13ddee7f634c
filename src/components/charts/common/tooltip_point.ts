import type { DataMarkerType } from './enums'
import type { Point, Rect } from './geometry'
import type { Canvas } from './text'
import type { Color } from './theme'

/** What a kind of chart knows of the point under a touch. The tooltip makes its box of it. */
export interface TooltipPoint {
  /** Where the arrow points, and how far from it the tip stays. */
  readonly anchor: Point
  readonly padding?: number
  /** The box stays inside. */
  readonly bounds: Rect
  readonly header?: string
  /** What stands in the box without a format. */
  readonly text: string
  /** The values that a format may name: "point.x", "point.y", "series.name". An absent one leaves its name standing. */
  readonly tokens: Readonly<Record<string, string | undefined>>
  readonly marker?: {
    readonly shape: DataMarkerType
    readonly color: Color
    /** Paints the picture of a marker that has one. */
    readonly drawPicture?: (canvas: Canvas, at: Point) => void
  }
}
