import { decelerate, elementShare, seriesShare } from '../common/animation'
import { type Rect, rectOfEdges } from '../common/geometry'
import { clip } from '../common/path'
import { drawPointLabel } from '../common/point_labels'
import type { Canvas } from '../common/text'
import { type Color, css } from '../common/theme'
import type { LineSelection } from '../interaction/line_selection'
import { dashesOf } from './axis_painter'
import type { CartesianChart } from './chart_options'
import { pixelScale } from './convert'
import type { SeriesLabel } from './data_labels'
import { LineTracer } from './line_tracer'
import { paintMarkers } from './markers'
import type { CartesianPass } from './pass'
import type { CartesianChartPoint } from './points'
import type { SeriesState } from './series'

/** Markers wait until the line stands. */
const markersFrom = 0.85

export function paintSeries(canvas: Canvas, chart: CartesianChart, selection: LineSelection) {
  const pass = chart.pass!
  const repaint = () => chart.seriesRepaintNotifier.increment()
  for (const series of pass.series) {
    if (!series.isVisible) continue
    const entry = chart.entryValue(series.index)
    const share = decelerate(seriesShare(entry))
    const former = share < 1 ? formerOf(series, chart.entryFrom) : undefined
    canvas.save()
    clip(canvas, series.plotRect)
    if (share < 1 && !former) clip(canvas, revealed(series, pass.axisClipRect, share))
    const density = pointsPerPixel(series)
    paintLine(canvas, series, selection.lookOf(series), density, former && { former, share })
    canvas.restore()
    // Thousands of markers would bury the line under one another; they come back when a zoom gives them room.
    const { isVisible, width } = series.settings.markerSettings
    if (isVisible && share > markersFrom && density * width <= 4)
      paintMarkers(canvas, series, elementShare(entry), repaint)
  }
}

/** Of the points in view, along the x axis. */
function pointsPerPixel({ points, xAxis, isInverted, plotRect }: SeriesState) {
  const { minimum, maximum } = xAxis.visibleRange ?? { minimum: 0, maximum: 0 }
  let count = 0
  for (const { xValue } of points) if (xValue >= minimum && xValue <= maximum) count++
  return count / (isInverted ? plotRect.height : plotRect.width)
}

/** A line draws itself in along its x axis. */
function revealed({ xAxis, isInverted }: SeriesState, { right, bottom }: Rect, share: number): Rect {
  const { isInversed } = xAxis.settings
  if (isInverted)
    return isInversed ? rectOfEdges(0, 0, right, share * bottom) : rectOfEdges(0, (1 - share) * bottom, right, bottom)
  return isInversed ? rectOfEdges((1 - share) * right, 0, right, bottom) : rectOfEdges(0, 0, share * right, bottom)
}

/** The series that the new one moves away from, if it had a line and nothing is zoomed. */
function formerOf(series: SeriesState, from: CartesianPass | undefined): SeriesState | undefined {
  const former = from?.series[series.index]
  const isZoomed = series.xAxis.isZoomed || series.yAxis.isZoomed
  return former?.segments.length && former.name === series.name && !isZoomed ? former : undefined
}

/** The line is still drawing itself: what lies ahead of it cannot be seen. */
export const isEntering = (chart: CartesianChart, series: SeriesState) =>
  chart.entryValue(series.index) < 1 && !formerOf(series, chart.entryFrom)

interface Move {
  readonly former: SeriesState
  readonly share: number
}

function paintLine(
  canvas: Canvas,
  series: SeriesState,
  selected: ReturnType<LineSelection['lookOf']>,
  density: number,
  move?: Move,
) {
  const { segments, settings } = series
  const { minimum, maximum } = series.xAxis.visibleRange ?? { minimum: 0, maximum: 0 }
  // A selected line without a border is as thin as the screen can draw it.
  const width = selected ? selected.width || 1 / canvas.getTransform().a : settings.width
  if (!(width > 0)) return
  canvas.lineWidth = width
  canvas.lineCap = 'round'
  // Round joins take most of the time of a dense line, on which they don't show.
  canvas.lineJoin = density > 1 ? 'bevel' : 'round'
  const dashes = dashesOf(settings.dashArray)
  canvas.setLineDash(dashes)

  const line = new LineTracer(canvas)
  const place = move ? movingPlace(series, move) : standingPlace(series)
  let color: Color | undefined
  let last: CartesianChartPoint | undefined
  const stroke = () => {
    line.end()
    if (color === undefined) return
    canvas.strokeStyle = css(color)
    canvas.stroke()
  }
  for (let index = 0; index < segments.length; index++) {
    const { from, to } = segments[index]
    const own = selected?.colorOf(segments[index]) ?? segments[index].color
    if (Math.max(from.xValue, to.xValue) < minimum || Math.min(from.xValue, to.xValue) > maximum) continue
    if (own !== color) {
      stroke()
      canvas.beginPath()
      color = own
      last = undefined
    }
    // Dashes begin anew at each point.
    if (last !== from || dashes.length) line.moveTo(place.x(from, index), place.y(from, index))
    line.lineTo(place.x(to, index), place.y(to, index))
    last = to
  }
  stroke()
}

type Place = (point: CartesianChartPoint, segment: number) => number

function standingPlace({ plotRect, xAxis, yAxis, isInverted }: SeriesState): { readonly x: Place; readonly y: Place } {
  const { left, right, top, bottom } = plotRect
  const along = isInverted ? pixelScale(xAxis, bottom, top) : pixelScale(xAxis, left, right)
  const across = isInverted ? pixelScale(yAxis, left, right) : pixelScale(yAxis, bottom, top)
  const ofX: Place = ({ xValue }) => along(xValue)
  const ofY: Place = ({ yValue }) => across(yValue)
  return isInverted ? { x: ofY, y: ofX } : { x: ofX, y: ofY }
}

/** Each end comes from the same piece of the former line and moves along the value axis. */
function movingPlace(series: SeriesState, { former, share }: Move): { readonly x: Place; readonly y: Place } {
  const [now, before] = [standingPlace(series), standingPlace(former)]
  const axis = series.isInverted ? 'x' : 'y'
  const moving: Place = (point, segment) => {
    const end = now[axis](point, segment)
    const old = former.segments[segment]
    if (!old) return end
    const start = before[axis](series.segments[segment].from === point ? old.from : old.to, segment)
    return start + (end - start) * share
  }
  return { ...now, [axis]: moving }
}

export function paintDataLabels(canvas: Canvas, chart: CartesianChart, labels: readonly SeriesLabel[]) {
  canvas.save()
  clip(canvas, chart.pass!.axisClipRect)
  for (const label of labels) {
    const fade = elementShare(chart.entryValue(label.series.index))
    if (fade) drawPointLabel(canvas, label, label.series.settings.dataLabelSettings, fade)
  }
  canvas.restore()
}
