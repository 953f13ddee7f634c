import { LegendIconType } from '../common/enums'
import { dashPath, Path, type StyleOptions } from '../common/path'
import { ringPath, shapePath } from '../common/shapes'
import { type Color, withOpacity } from '../common/theme'
import type { LegendItem } from './layout'
import type { Legend } from './options'
import { seriesShape } from './series_shapes'

interface IconPiece extends StyleOptions {
  readonly path: Path
}

/** The grey of an entry that is switched off. */
export const offColor: Color = 0xffd3d3d3

const outline: Color = 0x80e0e0e0
const center = { x: 0, y: 0 }

/** The pieces of an icon, the lowest first, around (0, 0). */
export function legendIcon(item: LegendItem, legend: Legend): IconPiece[] {
  const { iconWidth, iconHeight, iconBorderWidth, iconBorderColor, opacity } = legend
  const { iconType, seriesType, markerShape, isOff, isDashed } = item
  const color = isOff ? offColor : item.color && withOpacity(item.color, opacity)
  const strokeWidth = iconBorderWidth || 1
  // A series shows how it is drawn itself, unless it names another shape.
  const kind = iconType === LegendIconType.seriesType ? seriesType.replace(/^(stacked|range|fast)|100$/g, '') : ''
  if (kind === 'doughnut' || kind === 'radialbar') return rings(item, (iconWidth + iconHeight) / 4, color, strokeWidth)

  const scale = kind === 'line' && seriesType !== 'fastline' ? 1.5 : 1
  const size = { width: iconWidth / scale, height: iconHeight / scale }
  const shape = kind ? markerShape : iconType
  const path = shape ? shapePath(shape, center, size) : seriesShape(kind)(size.width, size.height)
  const isOpen = /line$/i.test(shape?.name ?? kind)
  const dashed = (line: Path) => (kind && isDashed ? dashPath(line, [3, 2]) : line)
  const pieces: IconPiece[] = [isOpen ? { path: dashed(path), strokeColor: color, strokeWidth } : { path, fill: color }]
  if (kind === 'line') {
    const line = new Path().moveTo(-iconWidth / 1.5, 0).lineTo(iconWidth / 1.5, 0)
    pieces.push({ path: dashed(line), strokeColor: color, strokeWidth: iconBorderWidth || 2 })
  }
  if (iconBorderWidth) {
    const strokeColor = isOff ? offColor : iconBorderColor && withOpacity(iconBorderColor, opacity)
    pieces.push({ path, strokeColor, strokeWidth })
  }
  return pieces
}

/** A ring with one quarter of it moved a little outwards, or one that is filled as far as the radial bar. */
function rings({ seriesType, share = 1 }: LegendItem, radius: number, color: Color, strokeWidth: number): IconPiece[] {
  const fill = color && withOpacity(color, 1)
  const edge = { strokeColor: outline, strokeWidth }
  return seriesType === 'doughnut'
    ? [
        { path: ringPath(center, radius / 2, radius, 0, 270), fill, ...edge },
        { path: ringPath({ x: 1, y: -1 }, radius / 2, radius, -85, -5), fill, ...edge },
      ]
    : [
        { path: ringPath(center, radius - 2, radius, 0, 359.99), fill: 0xfff5f5f5, ...edge },
        { path: ringPath(center, radius - 2, radius, -90, share * 359.999 - 90), fill },
      ]
}
