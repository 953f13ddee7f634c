import { ChartAlignment, ChartDataLabelAlignment, LabelIntersectAction } from '../common/enums'
import { center, isCollide, type Point, type Rect, rect, type Size } from '../common/geometry'
import { labelText } from '../common/numbers'
import type { DrawnLabel } from '../common/point_labels'
import { changed } from '../common/settings'
import { measureText } from '../common/text'
import { black, type ChartTheme, getSaturationColor, white } from '../common/theme'
import { textPoint } from './axis_labels'
import type { CartesianPass } from './pass'
import type { CartesianChartPoint } from './points'
import type { SeriesState } from './series'

export interface SeriesLabel extends DrawnLabel {
  readonly series: SeriesState
}

/** The labels of all points. One that would overlap an earlier one is left out, unless the settings allow it. */
export function placeDataLabels(pass: CartesianPass, theme: ChartTheme): SeriesLabel[] {
  const labels: SeriesLabel[] = []
  const taken: Rect[] = []
  for (const series of pass.series) {
    const { isVisible, textStyle, useSeriesColor, color, borderWidth, margin, angle, labelIntersectAction } =
      series.settings.dataLabelSettings
    if (!isVisible) continue
    const hasBox = useSeriesColor || color !== undefined || borderWidth > 0
    const { minimum, maximum } = series.xAxis.visibleRange ?? { minimum: 0, maximum: 0 }
    series.points.forEach((point, index) => {
      if (point.isGap || point.isDrop || point.xValue < minimum || point.xValue > maximum) return
      const text = point.text ?? labelText(point.yValue, 6)
      if (!text) return
      const size = measureText(text, textStyle)
      const at = labelCenter(series, point, index, size)
      const box = rect(
        at.x - size.width / 2 - margin.left,
        at.y - size.height / 2 - margin.top,
        size.width + margin.left + margin.right,
        size.height + margin.top + margin.bottom,
      )
      // Labels keep inside the plot area, until a zoom shows only a part of the line.
      const isZoomed = series.xAxis.isZoomed || series.yAxis.isZoomed
      const labelRect = isZoomed ? box : movedInside(box, series.plotRect)
      const middle = center(labelRect)
      const textBox = rect(middle.x - size.width / 2, middle.y - size.height / 2, size.width, size.height)
      const region = hasBox ? labelRect : textBox
      if (labelIntersectAction === LabelIntersectAction.hide && isCollide(region, taken)) return
      taken.push(region)

      const fill = point.color ?? series.color
      const ground = useSeriesColor ? fill : (color ?? (theme.brightness === 'light' ? white : black))
      labels.push({
        series,
        point: { fill, text },
        labelRect,
        location: textPoint(textBox, angle),
        style: changed(textStyle, { color: textStyle.color ?? getSaturationColor(ground) }),
      })
    })
  }
  return labels
}

/** Between a label and its point. */
const distance = 10

function labelCenter(series: SeriesState, point: CartesianChartPoint, index: number, { height }: Size): Point {
  const { dataLabelSettings, markerSettings } = series.settings
  const { labelAlignment, alignment, borderWidth } = dataLabelSettings
  const { x, y } = series.locate(point)
  const isAuto = labelAlignment === ChartDataLabelAlignment.auto
  const half = isAuto || markerSettings.isVisible ? markerSettings.height / 2 : 0
  const away = half + borderWidth + height / 2 + distance
  if (isAuto) return { x, y: y + (isBelow(series, index) ? away : -away) }

  const extent = height + (markerSettings.isVisible ? 2 * markerSettings.borderWidth + markerSettings.height : 0)
  const sense = (alignment.index - ChartAlignment.center.index) * (point.yValue < 0 !== series.isInverted ? 1 : -1)
  const isAbove = labelAlignment === ChartDataLabelAlignment.top || labelAlignment === ChartDataLabelAlignment.outer
  const side = isAbove ? -1 : labelAlignment === ChartDataLabelAlignment.bottom ? 1 : 0
  return { x, y: y + sense * extent + side * away }
}

/** A label stands on the side where the line leaves room: under a valley, over a peak. */
function isBelow({ points, yAxis }: SeriesState, index: number): boolean {
  const { isInversed } = yAxis.settings
  const value = points[index].yValue
  const [before, after] = [points[index - 1], points[index + 1]]
  if (!after || (after.isDrop && (!before || before.isDrop))) return false
  if (!before) return isInversed ? after.yValue === value : after.yValue >= value
  if (after.isDrop) return Math.max(before.yValue, after.yValue) > value
  return (before.yValue + after.yValue) / 2 < value === isInversed
}

/** A label that sticks out moves in by a little more than it needs. */
function movedInside(box: Rect, area: Rect): Rect {
  const { width, height } = box
  let left = box.left < area.left ? area.left + 5 : box.left
  let top = box.top < area.top ? area.top + 5 : box.top
  if (left + width > area.right) left = area.right - width - 10
  if (top + height > area.bottom) top = area.bottom - height - 10
  if (left < area.left) left = area.left + 5
  return rect(left, top, width, height)
}
