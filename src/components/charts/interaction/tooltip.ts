import { AnimationController, interval } from '../common/animation'
import type { ChartState } from '../common/chart'
import { ChartAlignment } from '../common/enums'
import { center, type Point, type Rect, rect } from '../common/geometry'
import type { ChartOptions, TooltipBehavior } from '../common/options'
import { drawPath, Path } from '../common/path'
import { changed } from '../common/settings'
import { shapePath } from '../common/shapes'
import { type Canvas, type ChartTextStyle, drawText, measureText } from '../common/text'
import { type ChartTheme, white, withOpacity } from '../common/theme'
import type { TooltipPoint } from '../common/tooltip_point'
import { drawCallout } from './callout'
import { TouchLayer } from './touch_layer'

/**
 * The tooltip of every kind of chart. The kind finds the point that a touch means; what the box then says and where it
 * stands is asked anew for each picture, since the touch may have moved the point.
 */
export function makeTooltip<Options extends ChartOptions, Pass>(
  chart: ChartState<Options, Pass>,
  find: (at: Point) => (() => TooltipPoint) | undefined,
) {
  let popIn = new AnimationController(0)
  const touchLayer = new TouchLayer<() => TooltipPoint>({
    name: 'tooltip',
    repaint: chart.tooltipRepaintNotifier,
    isSpoken: true,
    find,
    paint(canvas, describe) {
      const { tooltipBehavior } = chart.options
      const placed = placeTooltip(describe(), tooltipBehavior)
      if (placed) drawTooltip(canvas, placed, tooltipBehavior, chart.theme, popInFactor(popIn.value))
      if (popIn.isCompleted) return
      popIn.tick()
      chart.tooltipRepaintNotifier.increment()
    },
  })
  const tooltip = {
    layer: touchLayer.layer,
    hide: () => touchLayer.hide(),
    refresh: () => touchLayer.refresh(),
    stop: () => touchLayer.stop(),
    show(at: Point) {
      const { enable, animationDuration, shouldAlwaysShow, duration } = chart.options.tooltipBehavior
      if (!enable || !chart.animateCompleted) return
      popIn = new AnimationController(animationDuration)
      touchLayer.show(at)
      if (!shouldAlwaysShow) touchLayer.hide(duration)
    },
  }
  chart.answers.set('tooltipBehavior', tooltip)
  return tooltip
}

const arrowSize = 10
const cornerRadius = 5
/** In a small chart a long text gets smaller letters, down to these, before it is cut off. */
const smallestLetters = 8

interface TooltipText {
  readonly text: string
  readonly at: Point
}

/** The box in its full size. */
interface PlacedTooltip {
  readonly point: TooltipPoint
  readonly box: Rect
  readonly tip: Point
  readonly isAbove: boolean
  /** Near an edge of the chart the arrow is a wedge that starts inside the box. */
  readonly edge?: 'left' | 'right'
  readonly textStyle: ChartTextStyle
  readonly text: TooltipText
  readonly header?: TooltipText
  readonly dividerY?: number
  readonly marker?: Point
}

export function placeTooltip(point: TooltipPoint, behavior: TooltipBehavior): PlacedTooltip | undefined {
  const { anchor, padding = 0, bounds, header } = point
  const { format, textStyle, canShowMarker } = behavior
  const text = format === undefined ? point.text : withValues(format, point.tokens)
  if (!text && !header) return undefined

  const textSize = measureText(text, textStyle)
  const headerSize = header ? measureText(header, changed(textStyle, { fontWeight: 700 })) : undefined
  const markerRadius = point.marker && canShowMarker ? 5 : 0
  const width = Math.max(10, textSize.width, headerSize?.width ?? 0) + 2 * markerRadius + (markerRadius ? 17 : 15)
  const height = textSize.height + 10 + (headerSize ? headerSize.height + 10 : 0)
  const { fontSize = smallestLetters } = textStyle
  if (width > bounds.width - 10 && fontSize > smallestLetters) {
    return placeTooltip(point, changed(behavior, { textStyle: { fontSize: fontSize - 1 } }))
  }

  const isAbove = anchor.y > arrowSize + height && anchor.y > bounds.top
  const tip = { x: anchor.x, y: isAbove ? anchor.y - padding : Math.max(anchor.y, bounds.top) + padding }
  const top = isAbove ? tip.y - arrowSize / 2 - height : tip.y + arrowSize / 2
  const box = rect(leftEdge(anchor.x, width, bounds), top, width, height)

  const middle = center(box)
  const textLeft = middle.x - textSize.width / 2
  return {
    point,
    box,
    tip,
    isAbove,
    edge: nearEdge(anchor, bounds),
    textStyle,
    text: { text, at: { x: textLeft + 2 * markerRadius, y: box.bottom - textSize.height - 5 } },
    header: headerSize && { text: header!, at: { x: middle.x - headerSize.width / 2, y: top + 5 } },
    dividerY: headerSize && top + headerSize.height + 10,
    marker: markerRadius ? { x: textLeft, y: box.bottom - textSize.height / 2 - markerRadius } : undefined,
  }
}

const withValues = (format: string, tokens: TooltipPoint['tokens']) =>
  Object.entries(tokens).reduce(
    (text, [token, value]) => (value === undefined ? text : text.replaceAll(token, () => value)),
    format,
  )

/** Centred on the point as far as the chart has room, and a little off its edges. */
function leftEdge(x: number, width: number, { left, right }: Rect) {
  const half = width / 2
  const fitted = x - half < left ? left : x + half > right ? right - width : x - half
  if (fitted <= left + 5) return fitted + 5
  return fitted + width >= right - 5 ? fitted - 5 : fitted
}

function nearEdge({ x }: Point, { left, right }: Rect) {
  if (x >= left - 5 && x < left + 20) return 'left'
  return x >= right - 20 && x < right + 5 ? 'right' : undefined
}

/** The box grows from its middle and overshoots a little; the arrow comes at the end. */
function drawTooltip(
  canvas: Canvas,
  { point, box: full, tip, isAbove, edge, textStyle, text, header, dividerY, marker }: PlacedTooltip,
  { opacity, borderColor, borderWidth, elevation, format, textAlignment }: TooltipBehavior,
  theme: ChartTheme,
  factor: number,
) {
  if (!factor) return
  const middle = center(full)
  const [width, height] = [full.width * factor, full.height * factor]
  const box = rect(middle.x - width / 2, middle.y - height / 2, width, height)
  const arrow = factor > 0.85 ? arrowPoints(box, tip, isAbove, edge) : []
  const strokeColor = borderColor && withOpacity(borderColor, opacity)
  const style = { fill: theme.tooltipFillColor, opacity, strokeColor, strokeWidth: borderWidth }
  drawCallout(canvas, box, cornerRadius, arrow, style, elevation)

  canvas.save()
  canvas.translate(middle.x, middle.y)
  canvas.scale(factor, factor)
  canvas.translate(-middle.x, -middle.y)
  const color = textStyle.color === undefined ? theme.tooltipLabelColor : withOpacity(textStyle.color, opacity)
  if (header) drawText(canvas, header.text, header.at, changed(textStyle, { color, fontWeight: 700 }))
  if (dividerY) {
    const strokeColor = withOpacity(theme.tooltipLabelColor, opacity)
    const divider = new Path().moveTo(full.left + 10, dividerY).lineTo(full.right - 10, dividerY)
    drawPath(canvas, divider, { strokeColor, strokeWidth: 0.5 })
  }
  if (marker) {
    const { shape, color: fill, drawPicture } = point.marker!
    drawPicture?.(canvas, marker)
    const path = shapePath(shape, marker, { width: 10, height: 10 })
    drawPath(canvas, path, { fill, opacity, strokeColor: withOpacity(white, opacity), strokeWidth: 1 })
  }
  drawText(canvas, text.text, text.at, changed(textStyle, { color }), 0, format ? textAlignment : ChartAlignment.near)
  canvas.restore()
}

function arrowPoints(box: Rect, tip: Point, isAbove: boolean, edge: PlacedTooltip['edge']): Point[] {
  const base = isAbove ? box.bottom : box.top
  if (!edge) return [{ x: tip.x - 7.5, y: base }, tip, { x: tip.x + 7.5, y: base }]
  const side = edge === 'left' ? box.left + 20 : box.right - 20
  return [{ x: side, y: base }, tip, { x: side, y: center(box).y }]
}

/** Still for a tenth of the time, then along a curve that rises past its end and settles there. */
export function popInFactor(time: number) {
  const bezier = (t: number, first: number, second: number) =>
    3 * (1 - t) ** 2 * t * first + 3 * (1 - t) * t * t * second + t ** 3
  const x = interval(time, 0.1, 1)
  let [from, to] = [0, 1]
  for (let step = 0; step < 20; step++) {
    const middle = (from + to) / 2
    if (bezier(middle, 0.175, 0.32) < x) from = middle
    else to = middle
  }
  return x < 1 ? bezier(from, 0.885, 1.275) : 1
}
