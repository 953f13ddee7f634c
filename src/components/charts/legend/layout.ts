import {
  ChartAlignment,
  type DataMarkerType,
  type LegendIconType,
  LegendItemOrientation,
  LegendItemOverflowMode,
  LegendPosition,
} from '../common/enums'
import { type Insets, type Rect, rect, type Size } from '../common/geometry'
import { measureText } from '../common/text'
import type { Color } from '../common/theme'
import type { Legend } from './options'

/** What an entry stands for: a series of a cartesian chart, or a point of the others. */
export interface LegendItem {
  readonly text: string
  /** The place of the series or point; a tap on the entry switches this one on and off. */
  readonly index: number
  readonly isOff: boolean
  readonly color: Color
  readonly iconType: LegendIconType
  readonly seriesType: string
  /** Of a line: the shape of its markers, when they show, and whether it is dashed. */
  readonly markerShape?: DataMarkerType
  readonly isDashed?: boolean
  /** Of a radial bar: how much of the full turn it covers. */
  readonly share?: number
}

export interface PlacedLegend {
  readonly box: Rect
  /** Each with its place in the box. */
  readonly items: readonly (LegendItem & { readonly place: Rect })[]
  readonly isScrollable: boolean
}

export interface Placement {
  readonly legend?: PlacedLegend
  readonly plot: Rect
}

/**
 * Puts the legend beside the plot area. A chart whose margin lies inside its plot area gives that margin; one whose
 * margin lies around everything gives none.
 */
export function placeLegend(legend: Legend, items: readonly LegendItem[], room: Size, margin?: Insets): Placement {
  const alone = { plot: rect(0, 0, room.width, room.height) }
  if (!legend.isVisible || !items.length) return alone
  const position = resolvePosition(legend.position, room)
  const isBeside = position === LegendPosition.left || position === LegendPosition.right
  const space: Size = {
    width: Math.max(0, room.width - (margin ? margin.left + margin.right : isBeside ? 5 : 0)),
    height: Math.max(0, room.height - (margin ? margin.top + margin.bottom : isBeside ? 0 : 5)),
  }
  const { size, ...measured } = measureLegend(legend, items, space, isBeside)
  const rest = isBeside ? room.width - size.width : room.height - size.height
  if (legend.isResponsive && rest <= (isBeside ? size.width : size.height)) return alone

  const inset = margin ? 10 : 0
  const share = legend.alignment.index / ChartAlignment.far.index
  const x = Math.max(0, space.width - size.width) * share
  const y = Math.max(0, space.height - size.height) * share
  const plotWidth = isBeside ? Math.max(0, space.width - size.width) : space.width
  const plotHeight = isBeside ? space.height : Math.max(0, space.height - size.height)
  const top = margin?.top ?? 0
  const [legendLeft, legendTop, plotLeft, plotTop] = {
    top: [x + inset, 5, inset, size.height + 10],
    bottom: [x + inset, inset + space.height - size.height + 5, inset, inset],
    left: [2.5, y, size.width + inset, top],
    right: [space.width - size.width + 5, y, 0, top],
  }[position.name as 'top' | 'bottom' | 'left' | 'right']
  return {
    legend: { ...measured, box: rect(legendLeft, legendTop, size.width, size.height) },
    plot: rect(plotLeft, plotTop, plotWidth, plotHeight),
  }
}

function resolvePosition(position: LegendPosition, room: Size): LegendPosition {
  if (position !== LegendPosition.auto) return position
  return room.height > room.width ? LegendPosition.bottom : LegendPosition.right
}

/** Rows or columns of entries, within 30% of the chart. */
function measureLegend(legend: Legend, items: readonly LegendItem[], space: Size, isBeside: boolean) {
  const { itemPadding, iconWidth, iconHeight, padding, overflowMode, textStyle } = legend
  const isHorizontal =
    legend.orientation === LegendItemOrientation.auto
      ? !isBeside
      : legend.orientation === LegendItemOrientation.horizontal
  const isWrapped = overflowMode === LegendItemOverflowMode.wrap

  let textHeight = 0
  const sized = items.map((item) => {
    const text = measureText(item.text, textStyle)
    textHeight = Math.max(textHeight, text.height)
    const size: Size = {
      width: Math.min(itemPadding + iconWidth + padding + text.width, space.width),
      height: itemPadding + Math.max(textHeight, iconHeight),
    }
    return { ...item, size }
  })
  const [first] = sized
  const limit: Size = {
    width: isBeside ? Math.max(space.width * 0.3, first.size.width) : space.width,
    height: isBeside ? space.height : Math.max(space.height * 0.3, first.size.height),
  }

  // Along the flow entries follow each other, across it rows (or columns) do.
  const [along, across] = isHorizontal ? (['width', 'height'] as const) : (['height', 'width'] as const)
  const total = { width: 0, height: 0 }
  let [rowStart, rowBreadth, rowEnd] = [0, 0, 0]
  let isOverflowing = false
  const placed = sized.flatMap(({ size, ...item }) => {
    const hasRoom = (isWrapped ? rowEnd : total[along]) + size[along] <= limit[along]
    if (!hasRoom && overflowMode === LegendItemOverflowMode.none) return []
    if (!hasRoom && isWrapped) {
      ;[rowStart, rowBreadth, rowEnd] = [rowStart + rowBreadth, 0, 0]
      isOverflowing ||= rowStart + size[across] > limit[across]
    }
    const place = isHorizontal
      ? rect(rowEnd, rowStart, size.width, size.height)
      : rect(rowStart, rowEnd, size.width, size.height)
    // What can only be scrolled to takes no room.
    if (hasRoom || isWrapped) {
      rowBreadth = Math.max(rowBreadth, size[across])
      total[along] = isWrapped ? Math.max(total[along], rowEnd + size[along]) : total[along] + size[along]
      if (!isOverflowing) total[across] = rowStart + rowBreadth
    }
    rowEnd += size[along]
    return { ...item, place }
  })
  const width = total.width + itemPadding
  return {
    size: { width, height: total.height },
    // A column of entries can be tapped across the legend's whole width.
    items:
      isHorizontal || isWrapped
        ? placed
        : placed.map((item) => ({ ...item, place: rect(0, item.place.top, width, item.place.height) })),
    isScrollable: isOverflowing || overflowMode === LegendItemOverflowMode.scroll,
  }
}
