import { center, inside, type Point, percentToValue, type Rect, rect, rectOfEdges } from '../common/geometry'
import { isPointInPolygon } from '../common/path'
import { fillEmptyPoints, type PointInfo, stylePoints, sumOfPoints } from '../common/points'
import type { FunnelChartOptions, FunnelSeries } from './options'

/** A point with the segment that shows it. */
export interface FunnelPoint extends PointInfo {
  /** Six corners: both ends of the top, of the bend into the neck and of the bottom. None without a height. */
  readonly pathRegion: readonly Point[]
  /** Between the middles of the slanted sides; an inside label must fit it. */
  readonly region: Rect
  readonly regionCenter: Point
}

export interface FunnelPass {
  readonly points: readonly FunnelPoint[]
  /** The width of the uppermost segment's top, where labels outside the funnel begin. */
  readonly topWidth: number
  readonly chartAreaRect: Rect
}

export function funnelPoints({ series, palette }: FunnelChartOptions, toggled: ReadonlySet<number>): PointInfo[] {
  const values = fillEmptyPoints(series.data ?? [], series.emptyPointSettings.mode)
  return stylePoints(values, series, palette, toggled)
}

/** The last point is the top of the funnel, the first its bottom. The height of a segment is its share of the sum. */
export function layOutFunnel(
  { series, margin }: FunnelChartOptions,
  points: readonly PointInfo[],
  plot: Rect,
  explodedPoints: readonly number[],
): FunnelPass {
  const area = inside(rect(0, 0, plot.width, plot.height), margin)
  const shape = shapeOf(series, area)
  const gaps = Math.min(1, Math.max(0, series.gapRatio))
  const gap = points.length > 1 ? gaps / (points.length - 1) : 0
  const sum = sumOfPoints(points)
  const left = (plot.width - shape.width) / 2
  const top = (plot.height - shape.height) / 2

  let share = 0
  const placed = [...points].reverse().map((point, place) => {
    const isExploded = explodedPoints.includes(points.length - 1 - place)
    const height = point.isVisible && sum ? ((1 - gaps) * point.size) / sum : 0
    const corners = segment(shape, share * shape.height, (share + height) * shape.height)
    const offset = left + (isExploded ? (percentToValue(series.explodeOffset, area.width) ?? 0) : 0)
    if (point.isVisible) share += height + gap
    return placePoint(
      point,
      corners.map(({ x, y }) => ({ x: x + offset, y: y + top })),
    )
  })
  return {
    points: placed.reverse(),
    topWidth: widthAt(shape, 0),
    chartAreaRect: area,
  }
}

/** The point whose segment lies under a touch; what two segments share belongs to the lower one. */
export function findSegment({ points }: FunnelPass, at: Point): number | undefined {
  const index = points.findIndex(({ isVisible, pathRegion }) => isVisible && isPointInPolygon(pathRegion, at))
  return index < 0 ? undefined : index
}

interface Shape {
  readonly width: number
  readonly height: number
  readonly neckWidth: number
  /** Where the slanted part ends and the neck begins. */
  readonly neckTop: number
}

function shapeOf({ width, height, neckWidth, neckHeight }: FunnelSeries, area: Rect): Shape {
  const fullHeight = percentToValue(height, area.height) ?? 0
  return {
    width: percentToValue(width, area.width) ?? 0,
    height: fullHeight,
    neckWidth: percentToValue(neckWidth, area.width) ?? 0,
    neckTop: Math.max(0, fullHeight - (percentToValue(neckHeight, area.height) ?? 0)),
  }
}

const widthAt = ({ width, neckWidth, neckTop }: Shape, y: number) =>
  y < neckTop ? neckWidth + ((width - neckWidth) * (neckTop - y)) / neckTop : neckWidth

function segment(shape: Shape, top: number, bottom: number): Point[] {
  const bend = top < shape.neckTop && shape.neckTop < bottom ? shape.neckTop : bottom
  const side = (y: number, sign: number) => ({ x: (shape.width + sign * widthAt(shape, y)) / 2, y })
  return [side(top, -1), side(top, 1), side(bend, 1), side(bottom, 1), side(bottom, -1), side(bend, -1)]
}

function placePoint(point: PointInfo, pathRegion: readonly Point[]): FunnelPoint {
  const [topLeft, topRight, , bottomRight, bottomLeft] = pathRegion
  const region = rectOfEdges((topLeft.x + bottomLeft.x) / 2, topLeft.y, (topRight.x + bottomRight.x) / 2, bottomLeft.y)
  return { ...point, pathRegion, region, regionCenter: center(region) }
}
