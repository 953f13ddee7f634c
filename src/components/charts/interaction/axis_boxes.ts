import type { AxisState } from '../cartesian/axis'
import type { CartesianChart } from '../cartesian/chart_options'
import { pointToValue } from '../cartesian/convert'
import { CategoryAxis } from '../cartesian/options'
import { type CartesianPass, type Side, sides } from '../cartesian/pass'
import { center, type Point, type Rect, rect } from '../common/geometry'
import { labelText, roundHalves } from '../common/numbers'
import { drawPath, Path } from '../common/path'
import { changed } from '../common/settings'
import { type Canvas, drawText, measureText } from '../common/text'
import { drawCallout } from './callout'

/** A small box beside an axis that shows its value at a point of the plot area. */
interface AxisBox {
  readonly axis: AxisState
  readonly text: string
  readonly textAt: Point
  readonly box: Rect
  /** The first point is the tip. */
  readonly arrow: readonly Point[]
}

/** The values of all axes at one point, or those at two points with a line between them. */
export function drawAxisBoxes(canvas: Canvas, { pass, theme }: CartesianChart, points: readonly Point[]) {
  for (const boxes of placeAxisBoxes(pass!, points)) {
    const { textStyle, borderRadius, borderWidth, connectorLineWidth } = boxes[0].axis.settings.interactiveTooltip
    const color = textStyle.color ?? theme.tooltipLabelColor
    const style = { fill: theme.crosshairFillColor, strokeColor: theme.crosshairFillColor, strokeWidth: borderWidth }
    for (const { text, textAt, box, arrow } of boxes) {
      drawCallout(canvas, box, borderRadius, arrow, style)
      drawText(canvas, text, textAt, changed(textStyle, { color }))
    }
    const [one, other] = boxes.map(({ arrow: [tip] }) => tip)
    if (!other) continue
    const connector = new Path().moveTo(one.x, one.y).lineTo(other.x, other.y)
    const strokeColor = theme.selectionTooltipConnectorLineColor
    drawPath(canvas, connector, { strokeColor, strokeWidth: connectorLineWidth })
  }
}

/** For each axis that has something to show the boxes of all points, in their order. */
export const placeAxisBoxes = (pass: CartesianPass, points: readonly Point[]): AxisBox[][] =>
  sides.flatMap((side) =>
    pass.sides[side]
      .filter(({ settings, visibleLabels }) => settings.interactiveTooltip.enable && visibleLabels.length)
      .map((axis) => {
        const texts = points.map((at) => valueText(axis, at))
        const sizes = texts.map((text) => measureText(text, axis.settings.interactiveTooltip.textStyle))
        const widest = Math.max(...sizes.map(({ width }) => width))
        return points.map((at, index) => {
          const { width, height } = sizes[index]
          // Beside a vertical axis all boxes are as wide as the widest.
          const box = placeBox(pass, axis, side, at, (axis.isHorizontal ? width : widest) + 10, height + 10)
          const middle = center(box)
          return {
            axis,
            text: texts[index],
            textAt: { x: middle.x - width / 2, y: middle.y - height / 2 },
            box,
            arrow: arrowPoints(axis, side, at, box),
          }
        })
      }),
  )

/** Outside the axis line and centred on the point, moved in where it would leave the chart or the plot area. */
function placeBox(pass: CartesianPass, axis: AxisState, side: Side, { x, y }: Point, width: number, height: number) {
  const { bounds, isHorizontal, settings } = axis
  const { arrowLength } = settings.interactiveTooltip
  const { containerRect: chart, axisClipRect: plot } = pass
  let left = isHorizontal
    ? x - width / 2
    : side === 'left'
      ? bounds.left - width - arrowLength
      : bounds.left + arrowLength
  let top = isHorizontal
    ? side === 'top'
      ? bounds.top - height - arrowLength
      : bounds.top + arrowLength
    : y - height / 2
  left += overshoot(left, left + width, chart.left, chart.right)
  top += overshoot(top, top + height, chart.top, chart.bottom)
  if (isHorizontal) left = Math.min(Math.max(left, plot.left), plot.right - width)
  else top = Math.min(Math.max(top, plot.top), plot.bottom - height)
  return rect(left, top, width, height)
}

/** How far to move what sticks out, and half a pixel more. */
const overshoot = (start: number, end: number, least: number, most: number) =>
  (start < least ? least - start + 0.5 : 0) - (end > most ? end - most + 0.5 : 0)

/** The tip stays at the point, also when the box had to move. */
function arrowPoints({ settings }: AxisState, side: Side, { x, y }: Point, box: Rect): Point[] {
  const { arrowLength, arrowWidth } = settings.interactiveTooltip
  const middle = center(box)
  if (side === 'bottom' || side === 'top') {
    const base = side === 'bottom' ? box.top : box.bottom
    const tip = side === 'bottom' ? base - arrowLength : base + arrowLength
    return [
      { x, y: tip },
      { x: middle.x + arrowWidth, y: base },
      { x: middle.x - arrowWidth, y: base },
    ]
  }
  const base = side === 'left' ? box.right : box.left
  const tip = side === 'left' ? base + arrowLength : base - arrowLength
  return [
    { x: tip, y },
    { x: base, y: middle.y - arrowWidth },
    { x: base, y: middle.y + arrowWidth },
  ]
}

function valueText(axis: AxisState, at: Point): string {
  const { bounds, categories, settings } = axis
  const value = pointToValue(axis, bounds, at)
  if (!(settings instanceof CategoryAxis)) return labelText(value, settings.interactiveTooltip.decimalPlaces)
  return categories[Math.min(categories.length - 1, Math.max(0, roundHalves(value)))] ?? ''
}
