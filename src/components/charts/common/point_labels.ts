import { ChartDataLabelPosition, ConnectorType } from './enums'
import type { Point, Rect } from './geometry'
import type { DataLabelSettings } from './options'
import { drawPath, Path } from './path'
import type { PointInfo } from './points'
import { changed } from './settings'
import { type Canvas, type ChartTextStyle, drawText } from './text'
import { black, type ChartTheme, type Color, getSaturationColor, white, withOpacity } from './theme'

/** A label in its place. */
export interface DrawnLabel {
  readonly point: Pick<PointInfo, 'fill' | 'text'>
  readonly labelRect: Rect
  /** The top left corner of the text, or its centre when it is turned. */
  readonly location: Point
  readonly style: ChartTextStyle
  readonly connector?: Path
}

/** The label of a slice or segment. */
export interface PointLabel extends DrawnLabel {
  readonly point: PointInfo
  readonly renderPosition: ChartDataLabelPosition
}

/** The settings' own colour, or the one that reads best on what lies behind the label. */
export function pointLabelStyle(
  { textStyle, useSeriesColor }: DataLabelSettings,
  { fill }: PointInfo,
  position: ChartDataLabelPosition,
  theme: ChartTheme,
): ChartTextStyle {
  const isOnFill = useSeriesColor || position === ChartDataLabelPosition.inside
  const ground: Color = isOnFill ? fill : theme.brightness === 'light' ? white : black
  return changed(textStyle, { color: textStyle.color ?? getSaturationColor(ground) })
}

/** From the point through the elbow to the label. */
export function connectorPath(type: ConnectorType, from: Point, elbow: Point, to: Point): Path {
  const path = new Path().moveTo(from.x, from.y)
  return type === ConnectorType.line
    ? path.lineTo(elbow.x, elbow.y).lineTo(to.x, to.y)
    : path.quadraticTo(elbow.x, elbow.y, to.x, to.y)
}

/** Labels fade in: the background only once the fade has passed what the settings' opacity takes off it. */
export function drawPointLabel(canvas: Canvas, label: DrawnLabel, settings: DataLabelSettings, fade: number) {
  const { point, connector, labelRect, location, style } = label
  const { borderWidth, borderColor, borderRadius, useSeriesColor, opacity, angle, connectorLineSettings } = settings
  if (connector) {
    drawPath(canvas, connector, {
      strokeColor: withOpacity(point.fill, fade),
      strokeWidth: connectorLineSettings.width,
    })
  }
  const box = new Path().rectangle(labelRect, borderRadius)
  const boxFade = Math.max(0, fade - (1 - opacity))
  drawPath(canvas, box, { strokeColor: withOpacity(borderColor, boxFade), strokeWidth: borderWidth })
  drawPath(canvas, box, { fill: useSeriesColor ? point.fill : settings.color, opacity: boxFade })
  drawText(canvas, point.text, location, changed(style, { color: withOpacity(style.color ?? black, fade) }), angle)
}
