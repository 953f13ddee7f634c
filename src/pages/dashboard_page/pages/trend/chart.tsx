import { dateText } from '../../../../common/dates'
import { KivCartesianChart } from '../../../../components/charts/cartesian/chart'
import { CategoryAxis, LineSeries, NumericAxis } from '../../../../components/charts/cartesian/options'
import { EdgeLabelPlacement, LegendItemOverflowMode } from '../../../../components/charts/common/enums'
import { clock } from '../../../../platform/clock'

export interface TrendLook<T> {
  readonly figureOf: (day: T) => number | null
  /** Of the line, in the legend. */
  readonly name: string
  /** Between two labels of the figures; left out, the chart finds one. */
  readonly interval?: number
}

interface Props<T> extends TrendLook<T> {
  readonly days: readonly T[]
  readonly animationDuration?: number
}

/** A level line has no range of its own, such as that of a month's first day: it stands above zero. */
function rangeOfLevel(figures: readonly (number | null)[]) {
  const [level, ...others] = new Set(figures.filter((figure) => figure !== null))
  return level === undefined || others.length > 0 ? {} : { minimum: 0, maximum: level || 5 }
}

/** A figure, day by day. */
export const TrendChart = <T extends { readonly day: string }>({
  days,
  figureOf,
  name,
  interval,
  animationDuration = 2500,
}: Props<T>) => (
  <KivCartesianChart
    plotAreaBorderWidth={0}
    legend={{ isVisible: true, overflowMode: LegendItemOverflowMode.wrap }}
    primaryXAxis={
      new CategoryAxis({ edgeLabelPlacement: EdgeLabelPlacement.shift, interval: 1, majorGridLines: { width: 0 } })
    }
    primaryYAxis={
      new NumericAxis({
        axisLine: { width: 0 },
        majorTickLines: { size: 0, width: 1 },
        interval,
        ...rangeOfLevel(days.map(figureOf)),
      })
    }
    tooltipBehavior={{ enable: true, format: `${dateText(new Date(clock.now())).slice(0, 7)}-point.x : point.y` }}
    zoomPanBehavior={{
      enablePinching: true,
      enableDoubleTapZooming: true,
      enablePanning: true,
      enableSelectionZooming: true,
    }}
    series={[
      new LineSeries({
        dataSource: days,
        xValueMapper: ({ day }) => day,
        yValueMapper: figureOf,
        name,
        animationDuration,
        markerSettings: { isVisible: true },
      }),
    ]}
  />
)
