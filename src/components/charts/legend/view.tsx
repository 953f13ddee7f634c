import { useState } from 'react'
import type { ChartState } from '../common/chart'
import { grow, isCollide, rect } from '../common/geometry'
import { fontOf } from '../common/text'
import { css as cssColor } from '../common/theme'
import { legendIcon, offColor } from './icon'
import type { LegendItem, PlacedLegend } from './layout'
import type { Legend } from './options'
import css from './view.module.css'

/** Of thousands of entries only those are made that lie in view or so far from it. */
const reach = 500

/** The entries are buttons of the page, so that they can be read, scrolled and reached by any means. */
export function LegendBox({ chart, placed }: { readonly chart: ChartState; readonly placed: PlacedLegend }) {
  const { legend } = chart.options
  const { left, top, width, height } = placed.box
  const { backgroundColor, borderColor, borderWidth, itemPadding, iconWidth, padding, textStyle } = legend
  const [scrolled, setScrolled] = useState({ left: 0, top: 0 })
  const inReach = grow(rect(scrolled.left, scrolled.top, width, height), reach)
  return (
    <div
      className={css.legend}
      style={{
        left,
        top,
        width,
        height,
        overflow: placed.isScrollable ? 'auto' : undefined,
        background: backgroundColor === undefined ? undefined : cssColor(backgroundColor),
        outline: borderWidth ? `${borderWidth}px solid ${cssColor(borderColor)}` : undefined,
        outlineOffset: -borderWidth / 2,
      }}
      onScroll={({ currentTarget: { scrollLeft, scrollTop } }) => setScrolled({ left: scrollLeft, top: scrollTop })}
    >
      {/* The last one keeps the length of the scroll. */}
      {placed.items
        .filter((item, index) => isCollide(item.place, [inReach]) || index === placed.items.length - 1)
        .map((item) => (
          <button
            key={item.index}
            type="button"
            aria-pressed={!item.isOff}
            onClick={() => chart.toggle(item.index)}
            style={{
              left: item.place.left,
              top: item.place.top,
              width: item.place.width,
              height: item.place.height,
              paddingLeft: itemPadding + iconWidth + padding,
              font: fontOf(textStyle),
              lineHeight: `${item.place.height}px`,
              color: cssColor(item.isOff ? offColor : (textStyle.color ?? chart.theme.legendLabelColor)),
            }}
          >
            <svg aria-hidden="true">
              <g transform={`translate(${itemPadding + iconWidth / 2} ${item.place.height / 2})`}>
                <LegendIcon item={item} legend={legend} />
              </g>
            </svg>
            {item.text}
          </button>
        ))}
    </div>
  )
}

export const LegendIcon = ({ item, legend }: { readonly item: LegendItem; readonly legend: Legend }) =>
  legendIcon(item, legend).map(({ path, fill, strokeColor, strokeWidth }, index) => (
    <path
      key={index}
      d={String(path)}
      fill={fill ? cssColor(fill) : 'none'}
      stroke={strokeColor ? cssColor(strokeColor) : undefined}
      strokeWidth={strokeWidth}
    />
  ))
