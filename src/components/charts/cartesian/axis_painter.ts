import { ChartAlignment, ChartDataLabelPosition, TickPosition } from '../common/enums'
import type { Point } from '../common/geometry'
import { Path } from '../common/path'
import { type Canvas, drawText, getTextStyle, measureText } from '../common/text'
import { type ChartTheme, type Color, css } from '../common/theme'
import type { AxisState } from './axis'
import { placeLabels, textPoint } from './axis_labels'
import { lineColors, linesOf } from './axis_lines'
import type { CartesianOptions } from './chart_options'
import type { CartesianPass } from './pass'

/** What lies under the series, or the ticks and labels that stand inside the plot area above them. */
export function paintAxes(
  canvas: Canvas,
  pass: CartesianPass,
  options: CartesianOptions,
  theme: ChartTheme,
  isInside: boolean,
) {
  const { axisClipRect } = pass
  const { plotAreaBorderWidth, plotAreaBorderColor } = options
  if (!isInside && plotAreaBorderWidth > 0) {
    new Path().rectangle(axisClipRect).trace(canvas)
    stroke(canvas, plotAreaBorderColor, plotAreaBorderWidth)
  }
  for (const axis of pass.axes) {
    if (!axis.orientation || !axis.settings.isVisible) continue
    for (const { kind, box } of linesOf(axis, axisClipRect, plotAreaBorderWidth, isInside)) {
      const style = axis.settings[kind]
      canvas.beginPath()
      canvas.moveTo(box.left, box.top)
      canvas.lineTo(box.right, box.bottom)
      stroke(canvas, theme[lineColors[kind]] as Color, style.width, 'dashArray' in style ? style.dashArray : undefined)
    }
    const areLabelsInside = axis.settings.labelPosition === ChartDataLabelPosition.inside
    if (areLabelsInside === isInside) paintLabels(canvas, axis, theme)
    if (!isInside && axis.settings.title.text) paintTitle(canvas, axis, pass, theme)
  }
}

function stroke(canvas: Canvas, color: Color, width: number, dashArray?: readonly number[]) {
  canvas.strokeStyle = css(color)
  canvas.lineWidth = width
  canvas.setLineDash(dashesOf(dashArray))
  canvas.stroke()
}

/** Dashes without a gap, or without any length, are a solid line. */
export const dashesOf = (dashArray: readonly number[] = []): number[] => {
  const isSolid = dashArray.some((length, index) => !(length >= 0) || (index % 2 === 1 && length === 0))
  return isSolid || !dashArray.some((length) => length > 0) ? [] : [...dashArray]
}

function paintLabels(canvas: Canvas, axis: AxisState, theme: ChartTheme) {
  const style = getTextStyle(axis.settings.labelStyle, { color: theme.axisLabelColor })
  for (const { text, box } of placeLabels(axis)) {
    drawText(canvas, text, textPoint(box, axis.labelAngle), style, axis.labelAngle)
  }
}

function paintTitle(canvas: Canvas, axis: AxisState, pass: CartesianPass, theme: ChartTheme) {
  const { title } = axis.settings
  const style = getTextStyle(title.textStyle, { color: theme.axisTitleColor })
  const angle = axis.isHorizontal ? 0 : axis.settings.opposedPosition ? 90 : 270
  drawText(canvas, title.text, titlePoint(axis, pass), style, angle)
}

/** The top left corner of a horizontal title, the middle of a turned one. */
function titlePoint({ settings, bounds, isHorizontal, maximumLabelSize }: AxisState, pass: CartesianPass): Point {
  const { title, opposedPosition, tickPosition, labelPosition, majorTickLines } = settings
  const { axisClipRect: plot } = pass
  const { width, height } = measureText(title.text, title.textStyle)
  const ticks = tickPosition === TickPosition.inside ? 0 : majorTickLines.size
  const areLabelsOutside = labelPosition === ChartDataLabelPosition.outside
  const near = title.alignment === ChartAlignment.near
  const far = title.alignment === ChartAlignment.far
  if (isHorizontal) {
    const distance = ticks + 8 + (areLabelsOutside ? maximumLabelSize.height : 0)
    return {
      x: near ? plot.left : far ? plot.right - width : bounds.left + (bounds.width - width) / 2,
      y: opposedPosition ? bounds.top - distance - height : bounds.top + distance,
    }
  }
  const distance = ticks + 10 + (areLabelsOutside ? maximumLabelSize.width + height / 2 : height)
  return {
    x: opposedPosition ? bounds.left + distance : bounds.left - distance,
    y: near ? plot.bottom - width / 2 : far ? plot.top + width / 2 : bounds.top + bounds.height / 2,
  }
}
