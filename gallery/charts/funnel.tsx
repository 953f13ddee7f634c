import { LegendItemOverflowMode, SmartLabelMode } from '../../src/components/charts/common/enums'
import { KivFunnelChart } from '../../src/components/charts/funnel/chart'
import { FunnelSeries } from '../../src/components/charts/funnel/options'

const customers = [
  { title: '初步接触', count: 38 },
  { title: '需求确认', count: 26 },
  { title: '方案报价', count: 17 },
  { title: '商务谈判', count: 11 },
  { title: '签约成交', count: 8 },
]

/** As on the home board. */
export default () => (
  <div style={{ width: 350, height: 360, margin: 'auto', background: '#fff' }}>
    <KivFunnelChart
      legend={{ isVisible: true, overflowMode: LegendItemOverflowMode.wrap }}
      tooltipBehavior={{ enable: true, format: 'point.x : point.y' }}
      smartLabelMode={SmartLabelMode.none}
      series={
        new FunnelSeries({
          dataSource: customers,
          xValueMapper: ({ title }) => title,
          yValueMapper: ({ count }) => count,
          textFieldMapper: ({ count }) => String(count),
          dataLabelSettings: { isVisible: true },
          gapRatio: 0.02,
        })
      }
    />
  </div>
)
