import { DataMarkerType } from '../common/enums'
import type { Point } from '../common/geometry'
import { clip, drawPath } from '../common/path'
import { shapePath } from '../common/shapes'
import type { Canvas } from '../common/text'
import { withOpacity } from '../common/theme'
import { calculatePlotOffset } from './convert'
import type { MarkerSettings } from './options'
import type { SeriesState } from './series'

/** The markers of all points in view. One at the edge of the plot area is drawn whole. */
export function paintMarkers(canvas: Canvas, series: SeriesState, opacity: number, repaint: () => void) {
  const { markerSettings, emptyPointSettings } = series.settings
  const { shape, width, height, color, borderWidth } = markerSettings
  const { minimum, maximum } = series.xAxis.visibleRange ?? { minimum: 0, maximum: 0 }
  canvas.save()
  clip(canvas, calculatePlotOffset(series.plotRect, { x: -width, y: -height }))
  canvas.setLineDash([])
  for (const point of series.points) {
    if (point.isGap || point.isDrop || point.xValue < minimum || point.xValue > maximum) continue
    const at = series.locate(point)
    const path = shapePath(shape, at, markerSettings)
    const border = point.isEmpty ? emptyPointSettings.borderColor : (point.color ?? series.color)
    const strokeWidth = point.isEmpty ? emptyPointSettings.borderWidth : borderWidth
    drawPath(canvas, path, { strokeColor: withOpacity(border, opacity), strokeWidth })
    if (point.isEmpty) drawPath(canvas, path, { fill: emptyPointSettings.color })
    else drawPath(canvas, path, { fill: color, opacity })
    drawPicture(canvas, markerSettings, at, repaint)
  }
  canvas.restore()
}

const pictures = new Map<string, HTMLImageElement>()

/** A picture is twice as large as a drawn marker. Until it has arrived the point has none. */
export function drawPicture(
  canvas: Canvas,
  { shape, image, width, height }: MarkerSettings,
  { x, y }: Point,
  repaint: () => void,
) {
  if (shape !== DataMarkerType.image || !image) return
  const picture = pictures.get(image) ?? new Image()
  if (!pictures.has(image)) picture.src = image
  pictures.set(image, picture)
  if (picture.naturalWidth) canvas.drawImage(picture, x - width, y - height, 2 * width, 2 * height)
  else picture.addEventListener('load', repaint, { once: true })
}
