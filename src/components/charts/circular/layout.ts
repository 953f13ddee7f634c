import { ChartDataLabelPosition, Position } from '../common/enums'
import { degreeToPoint, inside, type Point, percentToValue, type Rect, rect, turn } from '../common/geometry'
import { valueText } from '../common/numbers'
import { fillEmptyPoints, type PointInfo, stylePoints, sumOfPoints } from '../common/points'
import { measureText } from '../common/text'
import type { TemplatePlace } from '../templates/templates'
import {
  CircularChartGroupMode,
  type CircularChartOptions,
  type CircularDatum,
  type CircularSeries,
  RadialBarSeries,
} from './options'

/** A point with its place on the circle. Angles are screen degrees: 0 is 3 o'clock, they grow clockwise. */
export interface ChartPoint extends PointInfo {
  readonly startAngle: number
  readonly endAngle: number
  readonly midAngle: number
  readonly innerRadius: number
  readonly outerRadius: number
  /** Moved outwards when the point is exploded. */
  readonly center: Point
  /** To which side an outside label turns. */
  readonly dataLabelSide: Position
}

export interface CircularPass {
  readonly series?: CircularSeries
  readonly points: readonly ChartPoint[]
  readonly start: number
  readonly end: number
  readonly center: Point
  /** Half the smaller side of the chart, the base of radii in percent. */
  readonly halfSize: number
  /** The whole plot area, and what the margin leaves of it. */
  readonly chartContainerRect: Rect
  readonly chartAreaRect: Rect
}

/** The points of the series with their texts and colours, without any geometry yet. */
export function circularPoints(
  { series: [series], palette }: CircularChartOptions,
  toggled: ReadonlySet<number>,
): readonly (PointInfo & CircularDatum)[] {
  if (!series?.data) return []
  const values = fillEmptyPoints(series.data, series.emptyPointSettings.mode)
  const points = stylePoints(groupSmallOnes(values, series), series, palette, toggled)
  if (!(series instanceof RadialBarSeries)) return points
  const largest = Math.abs(series.maximumValue ?? 0) || sumOfPoints(points) || 1
  return points.map((point) => ({ ...point, share: Math.min(1, point.size / largest) }))
}

/** Joins the points beyond the limit into one, "Others", behind all that stand for themselves. */
function groupSmallOnes<V extends CircularDatum & { y: number; isEmpty: boolean }>(
  values: readonly V[],
  { groupMode, groupTo, hasRealValues }: CircularSeries,
): readonly (CircularDatum & { y: number; isEmpty: boolean })[] {
  if (!groupMode || groupTo === undefined) return values
  const staysAlone = ({ y }: V, index: number) =>
    groupMode === CircularChartGroupMode.point ? index < groupTo : Math.abs(y) >= groupTo
  const y = values.reduce((sum, value, index) => (staysAlone(value, index) ? sum : sum + Math.abs(value.y)), 0)
  if (!y) return values
  const text = values.at(-1)?.text === undefined ? `Others : ${valueText(y, hasRealValues)}` : 'Others'
  return [...values.filter(staysAlone), { x: 'Others', y, text, isEmpty: false }]
}

export function layOutCircle(
  options: CircularChartOptions,
  points: readonly (PointInfo & CircularDatum)[],
  plot: Rect,
  explodedPoints: readonly number[],
): CircularPass {
  const { margin, centerX, centerY } = options
  const series: CircularSeries | undefined = options.series[0]
  const area = inside(rect(0, 0, plot.width, plot.height), margin)
  const halfSize = Math.min(area.width, area.height) / 2
  const center: Point = {
    x: (percentToValue(centerX, area.width) ?? area.width / 2) + (plot.width - area.width) / 2,
    y: (percentToValue(centerY, area.height) ?? area.height / 2) + (plot.height - area.height) / 2,
  }
  const [start, end] = series ? drawnAngles(series) : [0, 0]
  const frame = {
    series,
    start,
    end,
    center,
    halfSize,
    chartContainerRect: rect(0, 0, plot.width, plot.height),
    chartAreaRect: area,
  }
  if (!series) return { ...frame, points: [] }

  const place = series.type === 'radialbar' ? placeBars : placeSlices
  const placed = (size: number) =>
    place(series, points, start, end, size).map((point, index): ChartPoint => {
      const midAngle = (point.startAngle + point.endAngle) / 2
      const offset = explodedPoints.includes(index) ? percentToValue(series.explodeOffset, point.outerRadius) : 0
      return {
        ...point,
        midAngle,
        center: degreeToPoint(midAngle, offset ?? 0, center),
        dataLabelSide: turn(midAngle + 90) < 180 ? Position.right : Position.left,
      }
    })
  const pass = { ...frame, points: placed(halfSize) }
  const share = shareBesideLabels(series, pass)
  return share < 1 ? { ...pass, points: placed(halfSize * share) } : pass
}

/** From the outer edge of a slice to the text beside it: a part of the radius along it, then pixels to the side. */
export const connector = { radial: 1.1, sideways: 10 }

/** No circle gives way further than this: labels that need still more room are left out. */
const smallestShare = 0.6

/** How much of its size a circle keeps so that the labels beside it lie within the chart. */
function shareBesideLabels(
  { dataLabelSettings: settings }: CircularSeries,
  { points, center, chartAreaRect }: CircularPass,
) {
  if (!settings.isVisible || settings.labelPosition !== ChartDataLabelPosition.outside) return 1
  const shares = points.map(({ isVisible, size, text, midAngle, outerRadius, dataLabelSide }) => {
    if (!isVisible || !size) return 1
    const { width, height } = measureText(text, settings.textStyle)
    const elbow = degreeToPoint(midAngle, outerRadius * connector.radial, { x: 0, y: 0 })
    const beside = dataLabelSide === Position.right ? chartAreaRect.right - center.x : center.x - chartAreaRect.left
    const above = elbow.y > 0 ? chartAreaRect.bottom - center.y : center.y - chartAreaRect.top
    const margin = settings.margin.left
    const across = (beside - connector.sideways - width - 2 * margin - 1) / Math.abs(elbow.x)
    return Math.min(across, (above - height / 2 - margin - 1) / Math.abs(elbow.y))
  })
  return Math.min(1, ...shares.filter((share) => share >= smallestShare))
}

function drawnAngles({ startAngle, endAngle }: CircularSeries): [number, number] {
  const start = turn(startAngle) - 90
  return [start, start + (turn(endAngle - startAngle) || 360)]
}

type PlacePoints = (
  series: CircularSeries,
  points: readonly (PointInfo & CircularDatum)[],
  start: number,
  end: number,
  halfSize: number,
) => (PointInfo & Pick<ChartPoint, 'startAngle' | 'endAngle' | 'innerRadius' | 'outerRadius'>)[]

/** One slice behind the other, each with its share of the angle; a hidden one lies in the seam of its neighbours. */
const placeSlices: PlacePoints = (series, points, start, end, halfSize) => {
  const sum = sumOfPoints(points) || 1
  const radius = percentToValue(series.radius, halfSize) ?? 0
  const innerRadius = series.type === 'doughnut' ? (percentToValue(series.innerRadius, radius) ?? 0) : 0
  let startAngle = start
  return points.map((point) => {
    const endAngle = startAngle + (point.isVisible ? (point.size / sum) * (end - start) : 0)
    const outerRadius = percentToValue(point.radius, halfSize) ?? radius
    const placed = { ...point, startAngle, endAngle, innerRadius, outerRadius }
    startAngle = endAngle
    return placed
  })
}

/** One ring inside the other, the first point innermost. */
const placeBars: PlacePoints = (series, points, start, end, halfSize) => {
  const radius = percentToValue(series.radius, halfSize) ?? 0
  const hole = percentToValue(series.innerRadius, radius) ?? 0
  const ring = (radius - hole) / Math.max(1, points.filter(({ isVisible }) => isVisible).length)
  const gap = Math.min(percentToValue(series.gap, radius) ?? 0, ring)
  let innerRadius = hole
  return points.map((point) => {
    const endAngle = start + (point.isVisible ? point.share! * (end - start) : 0)
    const outerRadius = innerRadius + (point.isVisible ? ring - gap : 0)
    const placed = { ...point, startAngle: start, endAngle, innerRadius, outerRadius }
    if (point.isVisible) innerRadius += ring
    return placed
  })
}

/** The point under a touch. Where two meet, the later one is hit. */
export function findSlice({ points }: CircularPass, at: Point): number | undefined {
  const index = points.findLastIndex(({ isVisible, startAngle, endAngle, center, innerRadius, outerRadius }) => {
    const [x, y] = [at.x - center.x, at.y - center.y]
    const distance = Math.hypot(x, y)
    const angle = turn((Math.atan2(y, x) * 180) / Math.PI - startAngle)
    const isInSweep = isVisible && endAngle > startAngle && angle <= endAngle - startAngle + 1e-7
    return isInSweep && distance >= innerRadius && distance <= outerRadius
  })
  return index < 0 ? undefined : index
}

/** Where the annotations stand and how large their boxes are, if they have any. */
export const placeAnnotations = ({ annotations }: CircularChartOptions, pass: CircularPass): TemplatePlace[] =>
  annotations.map(({ angle, radius, width, height, horizontalAlignment, verticalAlignment }) => {
    const box = { width: percentToValue(width, pass.halfSize), height: percentToValue(height, pass.halfSize) }
    return {
      ...(box.width && box.height ? box : {}),
      location: degreeToPoint(angle, percentToValue(radius, pass.halfSize) ?? 0, pass.center),
      clipRect: pass.chartContainerRect,
      horizontalAlignment,
      verticalAlignment,
    }
  })
