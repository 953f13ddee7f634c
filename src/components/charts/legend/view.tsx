import type { ChartState } from '../common/chart'
import { fontOf } from '../common/text'
import { css as cssColor } from '../common/theme'
import type { PlacedLegend } from './layout'
import css from './view.module.css'

const off = 0xffd3d3d3

/** The entries are buttons of the page, so that they can be read, scrolled and reached by any means. */
export function LegendBox({ chart, placed }: { chart: ChartState; placed: PlacedLegend }) {
  const { legend } = chart.options
  const { left, top, width, height } = placed.box
  return (
    <div className={css.legend} style={{ left, top, width, height }}>
      {placed.items.map((item) => (
        <button
          key={item.index}
          type="button"
          aria-pressed={!item.isOff}
          onClick={() => chart.toggle(item.index)}
          style={{
            ...item.size,
            font: fontOf(legend.textStyle),
            color: cssColor(item.isOff ? off : (legend.textStyle.color ?? chart.theme.legendLabelColor)),
          }}
        >
          {item.text}
        </button>
      ))}
    </div>
  )
}
