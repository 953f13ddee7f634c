import { ChartDataLabelPosition, SmartLabelMode } from '../common/enums'
import { isCollide, isInside, type Point, type Rect } from '../common/geometry'
import { insideLabel, outsideLabel, type PointLabel } from '../common/point_labels'
import { sumOfPoints } from '../common/points'
import type { ChartTheme } from '../common/theme'
import type { FunnelPass, FunnelPoint } from './layout'
import type { FunnelChartOptions } from './options'

/** The labels that find a place, from the bottom segment upwards. */
export function placeFunnelLabels(
  { series, smartLabelMode }: FunnelChartOptions,
  pass: FunnelPass,
  theme: ChartTheme,
): PointLabel[] {
  const settings = series.dataLabelSettings
  if (!settings.isVisible || !sumOfPoints(pass.points)) return []
  const labels: PointLabel[] = []
  const taken: Rect[] = []
  const put = (label: PointLabel) => {
    labels.push({ ...label, opacity: settings.opacity })
    taken.push(label.labelRect)
  }
  const isOutside = settings.labelPosition === ChartDataLabelPosition.outside
  for (const point of pass.points) {
    if (!point.isVisible || point.size === 0) continue
    const inside = insideLabel(settings, point, point.regionCenter, theme)
    const collides = isCollide(inside.labelRect, taken, point.region)
    if (isOutside || (collides && smartLabelMode === SmartLabelMode.shift)) {
      const label = outsideLabel(settings, point, besideFunnel(point, pass.topWidth), theme)
      if (hasPlace(label.labelRect, taken.at(-1), pass.chartAreaRect)) put(label)
    } else if (!collides || smartLabelMode === SmartLabelMode.none) {
      put(inside)
    }
  }
  return labels
}

/** Above the label below it and within the chart; one that sticks out at the top is shown all the same. */
const hasPlace = (label: Rect, below: Rect | undefined, area: Rect) =>
  label.top < area.top || ((!below || label.bottom + 2 <= below.top) && isInside(area, label))

function besideFunnel({ regionCenter: from }: FunnelPoint, topWidth: number): [Point, Point, Point] {
  const elbow = { x: from.x + topWidth / 2 - 12, y: from.y }
  return [from, elbow, { x: elbow.x + 10, y: from.y }]
}
