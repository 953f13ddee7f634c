import { KivCircularChart } from '../../src/components/charts/circular/chart'
import { DoughnutSeries } from '../../src/components/charts/circular/options'
import { ChartDataLabelPosition, LegendItemOverflowMode } from '../../src/components/charts/common/enums'

const contracts = [
  { title: '待审批', count: 5 },
  { title: '执行中', count: 12 },
  { title: '已完成', count: 8 },
  { title: '已终止', count: 2 },
]

/** As on the home board. */
export default () => (
  <div style={{ width: 350, height: 360, margin: 'auto', background: '#fff' }}>
    <KivCircularChart
      legend={{ isVisible: true, overflowMode: LegendItemOverflowMode.wrap }}
      tooltipBehavior={{ enable: true }}
      series={[
        new DoughnutSeries({
          dataSource: contracts,
          xValueMapper: ({ title }) => title,
          yValueMapper: ({ count }) => count,
          startAngle: 90,
          endAngle: 90,
          dataLabelSettings: { isVisible: true, labelPosition: ChartDataLabelPosition.outside },
        }),
      ]}
    />
  </div>
)
