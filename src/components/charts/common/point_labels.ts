import { ChartDataLabelPosition, ConnectorType } from './enums'
import { center, type Point, type Rect, rect } from './geometry'
import type { DataLabelSettings } from './options'
import { drawPath, Path } from './path'
import type { PointInfo } from './points'
import { changed } from './settings'
import { type Canvas, type ChartTextStyle, drawText, measureText } from './text'
import { black, type ChartTheme, type Color, getSaturationColor, white, withOpacity } from './theme'

/** A label in its place. */
export interface DrawnLabel {
  readonly point: Pick<PointInfo, 'fill' | 'text'>
  readonly labelRect: Rect
  /** The top left corner of the text, or its centre when it is turned. */
  readonly location: Point
  readonly style: ChartTextStyle
  readonly connector?: Path
  /** What text and connector reach at most. The opacity of the settings is that of the box. */
  readonly opacity?: number
}

/** The label of a slice or segment. */
export interface PointLabel extends DrawnLabel {
  readonly point: PointInfo
  readonly renderPosition: ChartDataLabelPosition
}

/** In the middle of its slice or segment. A turned text is centred there, an upright one starts at its corner. */
export function insideLabel(
  settings: DataLabelSettings,
  point: PointInfo,
  middle: Point,
  theme: ChartTheme,
): PointLabel {
  const renderPosition = ChartDataLabelPosition.inside
  const style = labelStyle(settings, point, renderPosition, theme)
  const { width, height } = measureText(point.text, style)
  const location = settings.angle ? middle : { x: middle.x - width / 2, y: middle.y - height / 2 }
  return {
    point,
    renderPosition,
    style,
    location,
    labelRect: rect(location.x - 2, location.y - 2, width + 4, height + 4),
  }
}

/** At the end of a line that leads from the point through an elbow to the right or left. */
export function outsideLabel(
  settings: DataLabelSettings,
  point: PointInfo,
  [from, elbow, end]: readonly [Point, Point, Point],
  theme: ChartTheme,
): PointLabel {
  const { connectorLineSettings, angle } = settings
  const margin = settings.margin.left
  const renderPosition = ChartDataLabelPosition.outside
  const style = labelStyle(settings, point, renderPosition, theme)
  const { width, height } = measureText(point.text, style)
  const left = end.x < elbow.x ? end.x - width - 2 * margin : end.x
  const labelRect = rect(left, end.y - height / 2 - margin, width + 2 * margin, height + 2 * margin)
  const location = angle > 0 ? center(labelRect) : { x: left + margin, y: end.y - height / 2 }
  const connector = new Path().moveTo(from.x, from.y)
  if (connectorLineSettings.type === ConnectorType.line) connector.lineTo(elbow.x, elbow.y).lineTo(end.x, end.y)
  else connector.quadraticTo(elbow.x, elbow.y, end.x, end.y)
  return { point, renderPosition, style, location, labelRect, connector }
}

/** The settings' own colour, or the one that reads best on what lies behind the label. */
function labelStyle(
  { textStyle, useSeriesColor }: DataLabelSettings,
  { fill }: PointInfo,
  position: ChartDataLabelPosition,
  theme: ChartTheme,
): ChartTextStyle {
  const isOnFill = useSeriesColor || position === ChartDataLabelPosition.inside
  const ground: Color = isOnFill ? fill : theme.brightness === 'light' ? white : black
  return changed(textStyle, { color: textStyle.color ?? getSaturationColor(ground) })
}

/** Labels fade in: the background only once the fade has passed what the settings' opacity takes off it. */
export function drawPointLabel(canvas: Canvas, label: DrawnLabel, settings: DataLabelSettings, fade: number) {
  const { point, connector, labelRect, location, style } = label
  const textFade = Math.min(fade, label.opacity ?? 1)
  const { borderWidth, borderColor, borderRadius, useSeriesColor, opacity, angle, connectorLineSettings } = settings
  if (connector) {
    drawPath(canvas, connector, {
      strokeColor: withOpacity(point.fill, textFade),
      strokeWidth: connectorLineSettings.width,
    })
  }
  const box = new Path().rectangle(labelRect, borderRadius)
  const boxFade = Math.max(0, fade - (1 - opacity))
  drawPath(canvas, box, { strokeColor: withOpacity(borderColor, boxFade), strokeWidth: borderWidth })
  drawPath(canvas, box, { fill: useSeriesColor ? point.fill : settings.color, opacity: boxFade })
  drawText(canvas, point.text, location, changed(style, { color: withOpacity(style.color ?? black, textFade) }), angle)
}
