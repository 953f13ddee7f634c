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
      width: itemPadding + iconWidth + padding + text.width,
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
  const run = { width: 0, height: 0 }
  const corner = { width: 0, height: 0 }
  let isOverflowing = false
  const placed = sized.map(({ size, ...item }) => {
    const isNewRow = isWrapped && run[along] + size[along] > limit[along]
    const isCounted = isWrapped || run[along] + size[along] <= limit[along]
    if (isNewRow) {
      if (corner[along]) corner[across] += size[across]
      corner[along] = 0
      if (run[across] + size[across] > limit[across]) isOverflowing = true
      else run[across] += size[across]
      run[along] = size[along]
    } else if (isCounted) {
      run[along] += size[along]
      run[across] = Math.max(run[across], size[across])
    }
    const place = rect(corner.width, corner.height, size.width, size.height)
    corner[along] += size[along]
    total.width = Math.max(total.width, run.width)
    total.height = Math.max(total.height, run.height)
    return { ...item, place, isCounted }
  })
  const width = total.width + itemPadding
  const isColumn = !isHorizontal && !isWrapped
  return {
    size: { width, height: total.height },
    items: placed
      .filter(({ isCounted }) => isCounted || overflowMode === LegendItemOverflowMode.scroll)
      .map(({ isCounted, ...item }) => ({
        ...item,
        // A column of entries can be tapped across the legend's whole width.
        place: isColumn ? rect(0, item.place.top, width, item.place.height) : item.place,
      })),
    isScrollable: isOverflowing || overflowMode === LegendItemOverflowMode.scroll,
  }
}
