import { ChartDataLabelPosition, LabelIntersectAction, Position } from '../common/enums'
import { center, degreeToPoint, isCollide, isInside, type Rect, rect } from '../common/geometry'
import { connectorPath, type PointLabel, pointLabelStyle } from '../common/point_labels'
import { measureText } from '../common/text'
import type { ChartTheme } from '../common/theme'
import type { ChartPoint, CircularPass } from './layout'
import type { CircularChartOptions, CircularSeries, RadialBarSeries } from './options'

/** The labels that find a place, in the order of their points. */
export function placeCircularLabels(
  { series: [series] }: CircularChartOptions,
  { points, chartAreaRect }: CircularPass,
  theme: ChartTheme,
): PointLabel[] {
  const labels: PointLabel[] = []
  if (!series?.dataLabelSettings.isVisible || points.every(({ size, isVisible }) => !isVisible || !size)) return labels
  const isHiding = series.dataLabelSettings.labelIntersectAction === LabelIntersectAction.hide
  for (const point of points) {
    if (!point.isVisible) continue
    const taken = labels.map(({ labelRect }) => labelRect)
    const label = placeLabel(series, point, taken, theme)
    const isOutside = label.renderPosition === ChartDataLabelPosition.outside
    const hasPlace = !isCollide(label.labelRect, taken) && (!isOutside || isInside(chartAreaRect, label.labelRect))
    if (hasPlace || !isHiding || series.type === 'radialbar') labels.push(label)
  }
  return labels
}

function placeLabel(series: CircularSeries, point: ChartPoint, taken: readonly Rect[], theme: ChartTheme): PointLabel {
  const { labelPosition } = series.dataLabelSettings
  if (series.type === 'radialbar') return besideBar(series as RadialBarSeries, point, theme)
  if (labelPosition === ChartDataLabelPosition.outside) return outsideSlice(series, point, theme)
  const label = insideSlice(series, point, theme)
  return series.enableSmartLabels && isCollide(label.labelRect, taken) ? outsideSlice(series, point, theme) : label
}

/** In the middle of the ring. A turned text is centred on the place, an upright one starts at its corner. */
function insideSlice({ dataLabelSettings }: CircularSeries, point: ChartPoint, theme: ChartTheme): PointLabel {
  const renderPosition = ChartDataLabelPosition.inside
  const style = pointLabelStyle(dataLabelSettings, point, renderPosition, theme)
  const { width, height } = measureText(point.text, style)
  const middle = degreeToPoint(point.midAngle, (point.innerRadius + point.outerRadius) / 2, point.center)
  const location = dataLabelSettings.angle ? middle : { x: middle.x - width / 2, y: middle.y - height / 2 }
  const labelRect = rect(location.x - 2, location.y - 2, width + 4, height + 4)
  return { point, renderPosition, style, location, labelRect }
}

/** A tenth of the radius away from the slice, then 10 pixels to the side. */
function outsideSlice({ dataLabelSettings }: CircularSeries, point: ChartPoint, theme: ChartTheme): PointLabel {
  const { margin, connectorLineSettings, angle } = dataLabelSettings
  const renderPosition = ChartDataLabelPosition.outside
  const style = pointLabelStyle(dataLabelSettings, point, renderPosition, theme)
  const { width, height } = measureText(point.text, style)
  const edge = degreeToPoint(point.midAngle, point.outerRadius, point.center)
  const elbow = degreeToPoint(point.midAngle, point.outerRadius * 1.1, point.center)
  const isRight = point.dataLabelSide === Position.right
  const end = { x: elbow.x + (isRight ? 10 : -10), y: elbow.y }
  const boxWidth = width + 2 * margin.left
  const left = isRight ? end.x : end.x - boxWidth
  const labelRect = rect(left, end.y - height / 2 - margin.left, boxWidth, height + 2 * margin.left)
  return {
    point,
    renderPosition,
    style,
    labelRect,
    location: angle > 0 ? center(labelRect) : { x: left + margin.left, y: end.y - height / 2 },
    connector: connectorPath(connectorLineSettings.type, edge, elbow, end),
  }
}

/** Just before the start of the bar. */
function besideBar(series: RadialBarSeries, point: ChartPoint, theme: ChartTheme): PointLabel {
  const renderPosition = ChartDataLabelPosition.inside
  const onTrack = { ...point, fill: series.trackColor }
  const style = pointLabelStyle(series.dataLabelSettings, onTrack, renderPosition, theme)
  const { width, height } = measureText(point.text, style)
  const start = degreeToPoint(point.startAngle, (point.innerRadius + point.outerRadius) / 2, point.center)
  const corner = { x: start.x - width - 5, y: start.y - height / 2 }
  const location = series.dataLabelSettings.angle ? { x: corner.x + width / 2, y: start.y } : corner
  const labelRect = rect(location.x - 2, location.y - 2, width + 4, height + 4)
  return { point, renderPosition, style, location, labelRect }
}
