import { LegendIconType } from '../common/enums'
import type { Point } from '../common/geometry'
import { dashPath, Path, type StyleOptions } from '../common/path'
import { ringPath, shapePath } from '../common/shapes'
import { type Color, withOpacity } from '../common/theme'
import type { LegendItem } from './layout'
import type { Legend } from './options'

export interface IconPiece extends StyleOptions {
  readonly path: Path
}

/** The grey of an entry that is switched off. */
export const offColor: Color = 0xffd3d3d3

const outline: Color = 0x80e0e0e0

/** The pieces of an icon, the lowest first, around its centre. */
export function legendIcon(item: LegendItem, legend: Legend, at: Point): IconPiece[] {
  const { iconWidth: width, iconHeight: height, iconBorderWidth, iconBorderColor, opacity } = legend
  const color = item.isOff ? offColor : item.color && withOpacity(item.color, opacity)
  const strokeWidth = iconBorderWidth || 1
  const isSeriesType = item.iconType === LegendIconType.seriesType
  const pieces = isSeriesType
    ? seriesIcon(item, legend, at, color)
    : [{ path: shapePath(item.iconType, at, { width, height }), ...paint(item.iconType.name, color, strokeWidth) }]
  const [{ path }] = pieces
  const border = { path, strokeColor: item.isOff ? offColor : withOpacity(iconBorderColor, opacity) }
  return iconBorderWidth && iconBorderColor ? [...pieces, { ...border, strokeWidth: iconBorderWidth }] : pieces
}

const paint = (shape: string, color: Color, strokeWidth: number): StyleOptions =>
  shape.endsWith('Line') ? { strokeColor: color, strokeWidth } : { fill: color }

/** The icon that shows how the series itself is drawn. */
function seriesIcon(item: LegendItem, legend: Legend, at: Point, color: Color): IconPiece[] {
  const { iconWidth: width, iconHeight: height, iconBorderWidth } = legend
  const strokeWidth = iconBorderWidth || 1
  const radius = (width + height) / 4
  const edge = { strokeColor: outline, strokeWidth }
  if (item.seriesType === 'line') {
    const half = width / 1.5
    const line = new Path().moveTo(at.x - half, at.y).lineTo(at.x + half, at.y)
    const size = { width: width / 1.5, height: height / 1.5 }
    const marker = item.markerShape ? shapePath(item.markerShape, at, size) : new Path()
    return [
      { path: marker, ...paint(item.markerShape?.name ?? '', color, strokeWidth) },
      { path: item.isDashed ? dashPath(line, [3, 2]) : line, strokeColor: color, strokeWidth: iconBorderWidth || 2 },
    ]
  }
  if (item.seriesType === 'radialbar') {
    const end = Math.min(1, item.share ?? 1) * 359.999 - 90
    return [
      { path: ringPath(at, radius - 2, radius, 0, 359.99), fill: 0xfff5f5f5, ...edge },
      { path: ringPath(at, radius - 2, radius, -90, end), fill: color },
    ]
  }
  if (item.seriesType === 'funnel') {
    return [{ path: shapePath(LegendIconType.invertedTriangle, at, { width, height }), fill: color }]
  }
  // A ring or disc with one quarter of it moved a little outwards.
  const [innerRadius, offset] = item.seriesType === 'doughnut' ? [radius / 2, 1] : [0, 2]
  const piece = { x: at.x + offset, y: at.y - offset }
  return [
    { path: ringPath(at, innerRadius, radius, 0, 270), fill: color, ...edge },
    { path: ringPath(piece, innerRadius, radius, -85, -5), fill: color, ...edge },
  ]
}
