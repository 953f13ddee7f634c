import { KivCircularChart } from '../../../components/charts/circular/chart'
import { DoughnutSeries } from '../../../components/charts/circular/options'
import { ChartDataLabelPosition, LegendItemOverflowMode, SmartLabelMode } from '../../../components/charts/common/enums'
import { KivFunnelChart } from '../../../components/charts/funnel/chart'
import { FunnelSeries } from '../../../components/charts/funnel/options'
import type { OverviewItem } from '../../../model/board'

interface Props {
  readonly items: readonly OverviewItem[]
}

const legend = { isVisible: true, overflowMode: LegendItemOverflowMode.wrap }
const mappers = { xValueMapper: ({ title }: OverviewItem) => title, yValueMapper: ({ count }: OverviewItem) => count }

export const CustomerFunnel = ({ items }: Props) => (
  <KivFunnelChart
    legend={legend}
    tooltipBehavior={{ enable: true, format: 'point.x : point.y' }}
    smartLabelMode={SmartLabelMode.none}
    series={
      new FunnelSeries({
        ...mappers,
        dataSource: items,
        textFieldMapper: ({ count }) => String(count),
        dataLabelSettings: { isVisible: true },
        gapRatio: 0.02,
      })
    }
  />
)

export const ContractDoughnut = ({ items }: Props) => (
  <KivCircularChart
    legend={legend}
    tooltipBehavior={{ enable: true }}
    series={[
      new DoughnutSeries({
        ...mappers,
        dataSource: items,
        startAngle: 90,
        endAngle: 90,
        dataLabelSettings: { isVisible: true, labelPosition: ChartDataLabelPosition.outside },
      }),
    ]}
  />
)
