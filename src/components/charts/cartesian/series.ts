import { type Point, type Rect, rect } from '../common/geometry'
import { type Color, paletteColor, withOpacity } from '../common/theme'
import type { AxisState } from './axis'
import { calculatePoint } from './convert'
import type { LineSeries } from './options'
import { type CartesianChartPoint, makePoints } from './points'
import { rangeOf, type VisibleRange } from './range'

/** A straight piece of a line. */
export interface LineSegment {
  readonly from: CartesianChartPoint
  readonly to: CartesianChartPoint
  readonly color: Color
}

/** What the settings and data of a series come to on its axes. A new configuration makes a new one. */
export class SeriesState {
  readonly name: string
  readonly color: Color
  readonly points: readonly CartesianChartPoint[]
  readonly segments: readonly LineSegment[]
  /** Nothing for a hidden series and for one without points. */
  readonly xExtremes?: VisibleRange
  readonly yExtremes?: VisibleRange
  /** The plot area, less the plot offsets of both axes. Set by each layout. */
  plotRect: Rect = rect(0, 0, 0, 0)

  constructor(
    readonly settings: LineSeries,
    readonly index: number,
    readonly isVisible: boolean,
    readonly xAxis: AxisState,
    readonly yAxis: AxisState,
    /** The x axis runs upwards and the y axis to the right. */
    readonly isInverted: boolean,
    palette: readonly Color[],
  ) {
    this.name = settings.name ?? `Series ${index}`
    this.color = paletteColor(palette, index)
    const points = isVisible ? makePoints(settings.data ?? [], settings.emptyPointSettings.mode) : []
    points.forEach((point, place) => {
      point.xValue = xAxis.valueOf(point.x, place)
    })
    this.points = points.filter(({ xValue }) => Number.isFinite(xValue))
    this.segments = segmentsOf(this.points, withOpacity(this.color, settings.opacity))
    this.xExtremes = extremesOf(this.points, 'xValue')
    this.yExtremes = extremesOf(this.points, 'yValue')
  }

  /** The pixel of a point in the latest layout. */
  locate({ xValue, yValue }: CartesianChartPoint): Point {
    return calculatePoint(xValue, yValue, this.xAxis, this.yAxis, this.isInverted, this.plotRect)
  }
}

/** Joins neighbours; a gap breaks the line, a dropped point is passed over. */
function segmentsOf(points: readonly CartesianChartPoint[], color: Color): LineSegment[] {
  const segments: LineSegment[] = []
  let from: CartesianChartPoint | undefined
  for (const point of points) {
    if (point.isDrop) continue
    if (from && !point.isGap) segments.push({ from, to: point, color: from.color ?? color })
    from = point.isGap ? undefined : point
  }
  return segments
}

function extremesOf(points: readonly CartesianChartPoint[], field: 'xValue' | 'yValue'): VisibleRange | undefined {
  if (!points.length) return undefined
  let [minimum, maximum] = [points[0][field], points[0][field]]
  for (const { [field]: value } of points) {
    if (value < minimum) minimum = value
    if (value > maximum) maximum = value
  }
  return rangeOf(minimum, maximum)
}
