import { ChartDataLabelPosition, LabelIntersectAction, Position } from '../common/enums'
import { degreeToPoint, isCollide, isInside, type Rect } from '../common/geometry'
import { insideLabel, outsideLabel, type PointLabel } from '../common/point_labels'
import { sumOfPoints } from '../common/points'
import { measureText } from '../common/text'
import type { ChartTheme } from '../common/theme'
import { type ChartPoint, type CircularPass, connector } from './layout'
import { type CircularChartOptions, type CircularSeries, RadialBarSeries } from './options'

/** The labels that find a place, in the order of their points. */
export function placeCircularLabels(
  { series: [series] }: CircularChartOptions,
  { points, chartAreaRect }: CircularPass,
  theme: ChartTheme,
): PointLabel[] {
  if (!series?.dataLabelSettings.isVisible || !sumOfPoints(points)) return []
  const labels: PointLabel[] = []
  const taken: Rect[] = []
  const isHiding = series.dataLabelSettings.labelIntersectAction === LabelIntersectAction.hide
  for (const point of points) {
    if (!point.isVisible || point.size === 0) continue
    const label = placeLabel(series, point, taken, theme)
    const isOutside = label.renderPosition === ChartDataLabelPosition.outside
    const hasPlace = !isCollide(label.labelRect, taken) && (!isOutside || isInside(chartAreaRect, label.labelRect))
    if (!hasPlace && isHiding && series.type !== 'radialbar') continue
    labels.push(label)
    taken.push(label.labelRect)
  }
  return labels
}

function placeLabel(series: CircularSeries, point: ChartPoint, taken: readonly Rect[], theme: ChartTheme): PointLabel {
  const settings = series.dataLabelSettings
  const middleRadius = (point.innerRadius + point.outerRadius) / 2
  if (series instanceof RadialBarSeries) return besideBar(series, point, middleRadius, theme)
  const inside = insideLabel(settings, point, degreeToPoint(point.midAngle, middleRadius, point.center), theme)
  const isInside = settings.labelPosition === ChartDataLabelPosition.inside
  if (isInside && !(series.enableSmartLabels && isCollide(inside.labelRect, taken))) return inside

  const edge = degreeToPoint(point.midAngle, point.outerRadius, point.center)
  const elbow = degreeToPoint(point.midAngle, point.outerRadius * connector.radial, point.center)
  const sideways = point.dataLabelSide === Position.right ? connector.sideways : -connector.sideways
  const end = { x: elbow.x + sideways, y: elbow.y }
  return outsideLabel(settings, point, [edge, elbow, end], theme)
}

/** Just before the start of the bar, on its grey ring. */
function besideBar(series: RadialBarSeries, point: ChartPoint, middleRadius: number, theme: ChartTheme): PointLabel {
  const { width } = measureText(point.text, series.dataLabelSettings.textStyle)
  const start = degreeToPoint(point.startAngle, middleRadius, point.center)
  const middle = { x: start.x - width / 2 - 5, y: start.y }
  return { ...insideLabel(series.dataLabelSettings, { ...point, fill: series.trackColor }, middle, theme), point }
}
