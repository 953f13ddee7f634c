import type { CartesianChart } from '../cartesian/chart_options'
import { InteractiveTooltip } from '../cartesian/options'
import { ChartAlignment, TrackballDisplayMode, TrackballLineType } from '../common/enums'
import { center, contains, type Point, type Rect, rect, type Size } from '../common/geometry'
import { drawPath, Path } from '../common/path'
import { type Given, take } from '../common/settings'
import { type Canvas, drawText, getTextStyle, measureText } from '../common/text'
import { drawCallout } from './callout'
import { FollowerSettings } from './follower_settings'
import { findTrackballPoints, type TrackballPoint } from './trackball_points'

/** A line that follows the finger, with the values of the points next to it. */
export class TrackballBehavior extends FollowerSettings {
  /** Where the box of `groupAllPoints` stands: at the top, in the middle or at the bottom. */
  readonly tooltipAlignment: ChartAlignment = ChartAlignment.center
  readonly lineType: TrackballLineType = TrackballLineType.vertical
  readonly tooltipDisplayMode: TrackballDisplayMode = TrackballDisplayMode.floatAllPoints
  readonly tooltipSettings = new InteractiveTooltip()

  constructor(given?: Given<TrackballBehavior>) {
    super()
    take(this, given)
  }

  makeLayer(chart: CartesianChart, newest: () => this) {
    return this.followOn(chart, newest, {
      name: 'trackball',
      find: (at) => (contains(chart.pass!.axisClipRect, at) ? at : undefined),
      paint: (canvas, at) => paintTrackball(canvas, chart, newest(), at),
    })
  }
}

function paintTrackball(canvas: Canvas, { pass, theme }: CartesianChart, behavior: TrackballBehavior, touch: Point) {
  const { tooltipDisplayMode, tooltipSettings, lineType, lineWidth } = behavior
  const { axisClipRect: plot, isInverted } = pass!
  const points = findTrackballPoints(pass!, touch, tooltipDisplayMode)
  if (!points.length) return
  if (lineType !== TrackballLineType.none) {
    const x = isInverted ? touch.x : points[0].at.x
    const line = new Path().moveTo(x, plot.top).lineTo(x, plot.bottom)
    drawPath(canvas, line, { strokeColor: theme.crosshairLineColor, strokeWidth: lineWidth })
  }
  if (!tooltipSettings.enable || tooltipDisplayMode === TrackballDisplayMode.none) return

  const { borderWidth, borderRadius } = tooltipSettings
  const style = { fill: theme.crosshairFillColor, strokeColor: theme.crosshairFillColor, strokeWidth: borderWidth }
  const textStyle = getTextStyle(tooltipSettings.textStyle, { color: theme.crosshairLabelColor })
  for (const { label, at } of labelsOf(points, behavior, plot)) {
    const size = measureText(label, textStyle)
    const { box, arrow } = placeTrackballBox(at, size, behavior, plot)
    drawCallout(canvas, box, Math.min(borderRadius, size.width < 10 ? 5 : 15), arrow, style)
    const middle = center(box)
    drawText(canvas, label, { x: middle.x - size.width / 2, y: middle.y - size.height / 2 }, textStyle)
  }
}

/** One for each point, or one for all beside the line. */
function labelsOf(
  points: readonly TrackballPoint[],
  { tooltipDisplayMode, tooltipAlignment }: TrackballBehavior,
  plot: Rect,
) {
  if (tooltipDisplayMode !== TrackballDisplayMode.groupAllPoints) return points
  const y = plot.top + (plot.height * tooltipAlignment.index) / 2
  return [{ label: points.map(({ label }) => label).join('\n'), at: { x: points[0].at.x, y } }]
}

/** Between the point and the tip of the arrow. */
const padding = 5

/** To the right of the point, or to its left where the plot area ends. */
export function placeTrackballBox(
  { x, y }: Point,
  { width: textWidth, height: textHeight }: Size,
  { tooltipDisplayMode, tooltipAlignment, tooltipSettings }: TrackballBehavior,
  plot: Rect,
): { box: Rect; arrow: readonly Point[] } {
  const { arrowLength, arrowWidth } = tooltipSettings
  const [width, height] = [Math.max(10, textWidth) + 15, textHeight + 10]
  const distance = padding + arrowLength
  const isLeft = x + distance + width > plot.right
  const left = isLeft ? x - distance - width : x + distance
  if (tooltipDisplayMode === TrackballDisplayMode.groupAllPoints) {
    return { box: rect(left, y - (height * tooltipAlignment.index) / 2, width, height), arrow: [] }
  }

  const isBelow = y <= arrowLength + height
  const top = isBelow ? y + arrowLength / 2 + padding : Math.min(y - height / 2, plot.bottom - height)
  const nudge = left <= plot.left + 5 ? 10 : left + width >= plot.right - 5 ? -10 : 0
  const box = rect(left + nudge, top, width, height)
  const base = isLeft ? box.right : box.left
  const middle = center(box).y
  return {
    box,
    arrow: [
      { x: base + (isLeft ? arrowLength : -arrowLength), y },
      { x: base, y: middle - arrowWidth },
      { x: base, y: middle + arrowWidth },
    ],
  }
}
