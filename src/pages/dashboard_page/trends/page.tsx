import dayjs from 'dayjs'
import { getCountTrends, getProfitTrends } from '../../../api/main'
import { KivCartesianChart } from '../../../components/charts/cartesian/chart'
import { CategoryAxis, LineSeries, NumericAxis } from '../../../components/charts/cartesian/options'
import { EdgeLabelPlacement, LegendItemOverflowMode } from '../../../components/charts/common/enums'
import { recordPage } from '../../../components/record_page/record_page'
import type { Context } from '../../../framework/component'
import type { Refusal } from '../../../model/refusal'
import { clock } from '../../../platform/clock'

interface Options<T> {
  readonly title: string
  readonly load: (context: Context) => Promise<readonly T[] | Refusal | undefined>
  readonly figureOf: (day: T) => number
  /** Of the line, in the legend. */
  readonly name: string
  /** Between two labels of the values; left out, the chart finds one. */
  readonly interval?: number
}

/** A figure of the contracts, day by day. */
const trendPage = <T extends { readonly day: string }>({ title, load, figureOf, name, interval }: Options<T>) =>
  recordPage<readonly T[]>(title, {
    title,
    icon: 'back',
    isOnly: true,
    load,
    empty: [],
    view: (days) => (
      <KivCartesianChart
        plotAreaBorderWidth={0}
        legend={{ isVisible: true, overflowMode: LegendItemOverflowMode.wrap }}
        primaryXAxis={
          new CategoryAxis({ edgeLabelPlacement: EdgeLabelPlacement.shift, interval: 1, majorGridLines: { width: 0 } })
        }
        primaryYAxis={new NumericAxis({ axisLine: { width: 0 }, majorTickLines: { size: 0, width: 1 }, interval })}
        tooltipBehavior={{ enable: true, format: `${dayjs(clock.now()).format('YYYY-MM')}-point.x : point.y` }}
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
            animationDuration: 2500,
            markerSettings: { isVisible: true },
          }),
        ]}
      />
    ),
  }).page

export const CountTrendPage = trendPage({
  title: '合同走势',
  load: getCountTrends,
  figureOf: ({ count }) => count,
  name: '合同数',
  interval: 1,
})

export const ProfitTrendPage = trendPage({
  title: '收益走势',
  load: getProfitTrends,
  figureOf: ({ value }) => value,
  name: '合同金额',
})
