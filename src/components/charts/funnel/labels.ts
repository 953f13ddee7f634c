import { ChartDataLabelPosition, SmartLabelMode } from '../common/enums'
import { center, isCollide, isInside, type Rect, rect } from '../common/geometry'
import { connectorPath, type PointLabel, pointLabelStyle } from '../common/point_labels'
import { measureText } from '../common/text'
import type { ChartTheme } from '../common/theme'
import type { FunnelPass, FunnelPoint } from './layout'
import type { FunnelChartOptions, FunnelSeries } from './options'

/** The labels that find a place, from the bottom segment upwards. */
export function placeFunnelLabels(
  { series, smartLabelMode }: FunnelChartOptions,
  pass: FunnelPass,
  theme: ChartTheme,
): PointLabel[] {
  const labels: PointLabel[] = []
  if (!series.dataLabelSettings.isVisible || pass.points.every(({ size, isVisible }) => !isVisible || !size)) {
    return labels
  }
  const isOutside = series.dataLabelSettings.labelPosition === ChartDataLabelPosition.outside
  for (const point of pass.points) {
    if (!point.isVisible) continue
    const taken = labels.map(({ labelRect }) => labelRect)
    const inside = insideSegment(series, point, theme)
    const collides = isCollide(inside.labelRect, taken, point.region)
    if (isOutside || (collides && smartLabelMode === SmartLabelMode.shift)) {
      const label = besideFunnel(series, point, pass, theme)
      if (hasPlace(label.labelRect, taken.at(-1), pass.chartAreaRect)) labels.push(label)
    } else if (!collides || smartLabelMode === SmartLabelMode.none) {
      labels.push(inside)
    }
  }
  return labels
}

/** Above the label below it and within the chart; one that sticks out at the top is shown all the same. */
const hasPlace = (label: Rect, below: Rect | undefined, area: Rect) =>
  label.top < area.top || ((!below || label.bottom + 2 <= below.top) && isInside(area, label))

/** A turned text is centred on the segment, an upright one starts at its corner. */
function insideSegment({ dataLabelSettings }: FunnelSeries, point: FunnelPoint, theme: ChartTheme): PointLabel {
  const renderPosition = ChartDataLabelPosition.inside
  const style = pointLabelStyle(dataLabelSettings, point, renderPosition, theme)
  const { width, height } = measureText(point.text, style)
  const { x, y } = point.regionCenter
  const location = dataLabelSettings.angle ? { x, y } : { x: x - width / 2, y: y - height / 2 }
  const labelRect = rect(location.x - 2, location.y - 2, width + 4, height + 4)
  return { point, renderPosition, style, location, labelRect }
}

function besideFunnel(
  { dataLabelSettings }: FunnelSeries,
  point: FunnelPoint,
  { topWidth }: FunnelPass,
  theme: ChartTheme,
): PointLabel {
  const { margin, connectorLineSettings, angle } = dataLabelSettings
  const renderPosition = ChartDataLabelPosition.outside
  const style = pointLabelStyle(dataLabelSettings, point, renderPosition, theme)
  const { width, height } = measureText(point.text, style)
  const { regionCenter: from } = point
  const elbow = { x: from.x + topWidth / 2 - 12, y: from.y }
  const end = { x: elbow.x + 10, y: from.y }
  const labelRect = rect(end.x, end.y - height / 2 - margin.left, width + 2 * margin.left, height + 2 * margin.left)
  return {
    point,
    renderPosition,
    style,
    labelRect,
    location: angle > 0 ? center(labelRect) : { x: end.x + margin.left, y: end.y - height / 2 },
    connector: connectorPath(connectorLineSettings.type, from, elbow, end),
  }
}
