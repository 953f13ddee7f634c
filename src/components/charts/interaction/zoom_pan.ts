import type { AxisState } from '../cartesian/axis'
import type { CartesianChart } from '../cartesian/chart_options'
import { ZoomMode } from '../common/enums'
import { type Point, type Rect, rectOfEdges } from '../common/geometry'
import type { Layer } from '../common/layers'
import { dashPath, drawPath, Path } from '../common/path'
import type { Canvas } from '../common/text'
import { css } from '../common/theme'
import { drawAxisBoxes } from './axis_boxes'

/** What an axis shows of its whole range: how much, and from where on. */
type Window = Pick<AxisState, 'zoomFactor' | 'zoomPosition'>

/** The part of a window that is to fill the plot area. All of it is 0 to 1; what lies beyond is out of view so far. */
type Part = readonly [from: number, to: number]

/** No pinch and no double tap leaves less than this share of a range in view. */
const smallestPinch = 0.05
const smallestDoubleTap = 0.1

/** A rectangle narrower or lower than this is no selection: the finger only trembled. */
const smallestSelection = 18

/** Two fingers this level with each other zoom only the axis along which they lie. */
const levelPinch = 24

/** Every gesture comes down to choosing, for each axis, the part that is to fill the plot area. */
export class ZoomPan {
  /** Shows the rectangle that selects what to zoom to. */
  readonly layer: Layer
  #selected?: Rect
  /** What the axes showed when the pinch began, and where. New figures bring new axes of the same names. */
  #beforePinch?: { readonly plot: Rect; readonly windows: ReadonlyMap<string | undefined, Window> }

  constructor(private readonly chart: CartesianChart) {
    const paint = (canvas: Canvas) => this.#selected && this.#paintSelection(canvas, this.#selected)
    this.layer = { name: 'zoom', repaint: chart.notifier(), isFleeting: true, paint }
  }

  /** Two fingers, where they touched down and where they are. */
  pinch(starts: readonly Point[], now: readonly Point[]) {
    const axes = this.#axes()
    this.#beforePinch ??= {
      plot: this.#plot,
      windows: new Map(axes.map(({ name, zoomFactor, zoomPosition }) => [name, { zoomFactor, zoomPosition }])),
    }
    const { plot, windows: former } = this.#beforePinch
    const windows = axes.flatMap((axis) => {
      const places = (points: readonly Point[], of: Rect) =>
        points.map((at) => this.#along(axis, at, of)).sort((a, b) => a - b)
      const [start, startEnd] = places(starts, plot)
      const [place, placeEnd] = places(now, this.#plot)
      const before = former.get(axis.name)
      // A pinch that began on an empty chart leaves the figures alone that have come since.
      if (!before || (startEnd - start) * (axis.isHorizontal ? plot.width : plot.height) < levelPinch) return []
      const scale = Math.max(1e-3, (placeEnd - place) / (startEnd - start))
      const from = start - place / scale
      return { axis, before, window: partOf(before, [from, from + 1 / scale]) }
    })
    const isTooSmall = windows.some(
      ({ before, window }) => window.zoomFactor <= smallestPinch && window.zoomFactor < before.zoomFactor,
    )
    if (!isTooSmall) this.#show(windows)
  }

  endPinch() {
    this.#beforePinch = undefined
  }

  pan(from: Point, to: Point) {
    this.#zoom((axis) => {
      const moved = this.#along(axis, from) - this.#along(axis, to)
      return [moved, 1 + moved]
    })
  }

  /** One step closer to what lies under the finger; the place counts from the corner of the whole chart. */
  doubleTap({ x, y }: Point) {
    const { left, top } = this.#plot
    const at = { x: x + left, y: y + top }
    const windows = this.#axes().map((axis) => {
      const factor = 1 / (1 / axis.zoomFactor + 0.25)
      const place = Math.min(1, Math.max(0, this.#along(axis, at)))
      const window = { zoomFactor: factor, zoomPosition: axis.zoomPosition + (axis.zoomFactor - factor) * place }
      return { axis, window: factor < smallestDoubleTap ? { zoomFactor: smallestDoubleTap, zoomPosition: 0 } : window }
    })
    this.#show(windows)
  }

  /** What it marks is what the chart zooms to. */
  drawSelection(from: Point, to: Point) {
    const { left, top, right, bottom } = this.#plot
    const { zoomMode } = this.chart.options.zoomPanBehavior
    const xs = zoomMode === ZoomMode.y ? [left, right] : inOrder(from.x, to.x, left, right)
    let ys = inOrder(from.y, to.y, top, bottom)
    // Who slides along the horizontal axis means a part of it with all its values. No thumb slides quite level.
    const isLevel = ys[1] - ys[0] < Math.max(smallestSelection, (xs[1] - xs[0]) / 4)
    if (zoomMode === ZoomMode.x || (isLevel && zoomMode === ZoomMode.xy)) ys = [top, bottom]
    const drawn = rectOfEdges(xs[0], ys[0], xs[1], ys[1])
    this.#selected = Math.min(drawn.width, drawn.height) < smallestSelection ? undefined : drawn
    this.layer.repaint.increment()
  }

  /** A second finger drops what the first one has selected. */
  endSelection(isDropped: boolean) {
    const selected = this.#selected
    this.#selected = undefined
    this.layer.repaint.increment()
    if (isDropped || !selected) return
    const corners = [
      { x: selected.left, y: selected.bottom },
      { x: selected.right, y: selected.top },
    ]
    this.#zoom((axis) => {
      const [from, to] = corners.map((corner) => this.#along(axis, corner)).sort((a, b) => a - b)
      const missing = Math.max(0, smallestPinch / axis.zoomFactor - (to - from)) / 2
      return [from - missing, to + missing]
    })
  }

  get #plot() {
    return this.chart.pass!.axisClipRect
  }

  /** Those that the zoom mode lets take part; none of an empty chart, or it would hide the figures that come later. */
  #axes() {
    const { zoomMode } = this.chart.options.zoomPanBehavior
    if (!this.chart.pass!.series.some(({ points }) => points.length > 0)) return []
    const fixed = { x: 'vertical', y: 'horizontal', xy: undefined }[zoomMode.name]
    return this.chart.pass!.axes.filter(({ orientation }) => orientation && orientation.name !== fixed)
  }

  /** Where a point lies between the minimum and the maximum in view, from 0 to 1. */
  #along({ isHorizontal, settings }: AxisState, { x, y }: Point, { left, top, right, bottom } = this.#plot) {
    const share = isHorizontal ? (x - left) / (right - left) : (bottom - y) / (bottom - top)
    return settings.isInversed ? 1 - share : share
  }

  #zoom(choose: (axis: AxisState) => Part) {
    this.#show(this.#axes().map((axis) => ({ axis, window: partOf(axis, choose(axis)) })))
  }

  #show(windows: readonly { readonly axis: AxisState; readonly window: Window }[]) {
    let isChanged = false
    for (const { axis, window } of windows) {
      const { zoomFactor, zoomPosition } = axis
      axis.zoomTo(window.zoomFactor, window.zoomPosition)
      isChanged ||= axis.zoomFactor !== zoomFactor || axis.zoomPosition !== zoomPosition
    }
    if (isChanged) this.chart.redraw()
  }

  #paintSelection(canvas: Canvas, selected: Rect) {
    const { options, theme } = this.chart
    const { left, top, right, bottom, width, height } = selected
    const border = dashPath(new Path().rectangle(selected), [5, 5])
    const strokeWidth = options.zoomPanBehavior.selectionRectBorderWidth
    drawPath(canvas, border, { strokeColor: theme.selectionRectStrokeColor, strokeWidth })
    canvas.fillStyle = css(theme.selectionRectFillColor)
    canvas.fillRect(left, top, width, height)
    const corners = [
      { x: right, y: bottom },
      { x: left, y: top },
    ]
    drawAxisBoxes(canvas, this.chart, corners)
  }
}

function partOf({ zoomFactor, zoomPosition }: Window, [from, to]: Part): Window {
  const factor = Math.min(1, (to - from) * zoomFactor)
  return { zoomFactor: factor, zoomPosition: Math.max(0, Math.min(1 - factor, zoomPosition + from * zoomFactor)) }
}

/** Both kept between the edges, the smaller first. */
const inOrder = (one: number, other: number, least: number, most: number) =>
  [one, other].map((value) => Math.min(most, Math.max(least, value))).sort((a, b) => a - b)
