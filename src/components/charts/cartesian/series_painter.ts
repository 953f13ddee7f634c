import { decelerate, elementShare, seriesShare } from '../common/animation'
import { type Rect, rectOfEdges } from '../common/geometry'
import { drawPath } from '../common/path'
import { drawPointLabel } from '../common/point_labels'
import { shapePath } from '../common/shapes'
import type { Canvas } from '../common/text'
import { type Color, css, withOpacity } from '../common/theme'
import { dashesOf } from './axis_painter'
import { calculatePlotOffset } from './convert'
import type { SeriesLabel } from './data_labels'
import type { CartesianPass } from './layout'
import type { LineSegment, SeriesState } from './series'
import type { CartesianChart } from './state'

/** Markers wait until the line stands. */
const markersFrom = 0.85

export function paintSeries(canvas: Canvas, chart: CartesianChart) {
  const pass = chart.pass!
  for (const series of pass.series) {
    if (!series.isVisible) continue
    const entry = chart.entryValue(series.index)
    const share = decelerate(seriesShare(entry))
    const former = share < 1 ? formerOf(series, chart.entryFrom) : undefined
    canvas.save()
    clip(canvas, series.plotRect)
    if (share < 1 && !former) clip(canvas, revealed(series, pass.axisClipRect, share))
    paintLine(canvas, series, former && { series: former, share })
    canvas.restore()
    if (share > markersFrom) paintMarkers(canvas, series, elementShare(entry))
  }
}

function clip(canvas: Canvas, { left, top, width, height }: Rect) {
  canvas.beginPath()
  canvas.rect(left, top, width, height)
  canvas.clip()
}

/** A line draws itself in along its x axis. */
export function revealed({ xAxis, isInverted }: SeriesState, { right, bottom }: Rect, share: number): Rect {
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

/** While it moves, each piece goes from the place of the former line's piece to its own, along the value axis. */
function paintLine(
  canvas: Canvas,
  series: SeriesState,
  move?: { readonly series: SeriesState; readonly share: number },
) {
  const { segments, settings, isInverted, xAxis } = series
  const { minimum, maximum } = xAxis.visibleRange ?? { minimum: 0, maximum: 0 }
  const dashes = dashesOf(settings.dashArray)
  if (!(settings.width > 0)) return
  canvas.lineWidth = settings.width
  canvas.lineCap = 'round'
  canvas.lineJoin = 'round'
  canvas.setLineDash(dashes)

  const end = (segment: LineSegment, index: number, side: 'from' | 'to') => {
    const at = series.locate(segment[side])
    const before = move?.series.segments[index]
    if (!before) return at
    const old = move.series.locate(before[side])
    return isInverted ? { ...at, x: between(old.x, at.x, move.share) } : { ...at, y: between(old.y, at.y, move.share) }
  }
  let color: Color | undefined
  let last: LineSegment | undefined
  const stroke = () => {
    if (color === undefined) return
    canvas.strokeStyle = css(color)
    canvas.stroke()
  }
  segments.forEach((segment, index) => {
    const { from, to } = segment
    if (Math.max(from.xValue, to.xValue) < minimum || Math.min(from.xValue, to.xValue) > maximum) return
    if (segment.color !== color) {
      stroke()
      canvas.beginPath()
      color = segment.color
      last = undefined
    }
    // Dashes begin anew at each point.
    if (last?.to !== from || move || dashes.length) {
      const start = end(segment, index, 'from')
      canvas.moveTo(start.x, start.y)
    }
    const { x, y } = end(segment, index, 'to')
    canvas.lineTo(x, y)
    last = segment
  })
  stroke()
}

const between = (from: number, to: number, share: number) => from + (to - from) * share

/** A marker at the edge is drawn whole. */
function paintMarkers(canvas: Canvas, series: SeriesState, opacity: number) {
  const { markerSettings, emptyPointSettings } = series.settings
  const { isVisible, shape, width, height, color, borderWidth } = markerSettings
  if (!isVisible) return
  const { minimum, maximum } = series.xAxis.visibleRange ?? { minimum: 0, maximum: 0 }
  canvas.save()
  clip(canvas, calculatePlotOffset(series.plotRect, { x: -width, y: -height }))
  for (const point of series.points) {
    if (point.isGap || point.isDrop || point.xValue < minimum || point.xValue > maximum) continue
    const path = shapePath(shape, series.locate(point), markerSettings)
    const border = point.isEmpty ? emptyPointSettings.borderColor : (point.color ?? series.color)
    const strokeWidth = point.isEmpty ? emptyPointSettings.borderWidth : borderWidth
    drawPath(canvas, path, { strokeColor: withOpacity(border, opacity), strokeWidth })
    if (point.isEmpty) drawPath(canvas, path, { fill: emptyPointSettings.color })
    else drawPath(canvas, path, { fill: color, opacity })
  }
  canvas.restore()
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
