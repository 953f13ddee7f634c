import type { Point, Rect } from '../common/geometry'
import { drawPath, Path, type StyleOptions } from '../common/path'
import type { Canvas } from '../common/text'
import { css, withOpacity } from '../common/theme'

/** A rounded box with an arrow; the box covers where the arrow begins. */
export function drawCallout(
  canvas: Canvas,
  box: Rect,
  radius: number,
  arrow: readonly Point[],
  style: StyleOptions,
  elevation = 0,
) {
  const paths = [new Path().polygon(arrow), new Path().rectangle(box, radius)]
  if (elevation > 0) for (const path of paths) drawShadow(canvas, path, elevation, style)
  for (const path of paths) drawPath(canvas, path, style)
}

/** Only the shadow: the shape itself is drawn far outside the picture. */
function drawShadow(canvas: Canvas, path: Path, elevation: number, { fill = 0, opacity = 1 }: StyleOptions) {
  const away = 10_000
  const scale = canvas.getTransform().a
  canvas.save()
  canvas.shadowColor = css(withOpacity(fill, 0.3 * opacity))
  canvas.shadowBlur = 2 * elevation * scale
  canvas.shadowOffsetX = away * scale
  canvas.shadowOffsetY = (elevation / 2) * scale
  canvas.translate(-away, 0)
  path.trace(canvas)
  canvas.fill()
  canvas.restore()
}
