import { KivCircularChart } from '../../src/components/charts/circular/chart'
import { CircularChartAnnotation, DoughnutSeries } from '../../src/components/charts/circular/options'
import { insets } from '../../src/components/charts/common/geometry'
import { mappers } from './samples'

const shares = [
  { title: '已收款', count: 0.07 * 100 },
  { title: '未收款', count: 0.93 * 100 },
]

/** As on the contract screen: small, drawn at once, with a raised disc and the share in its middle. */
export default () => (
  <div style={{ width: 110, height: 105, margin: '100px auto', background: '#fff' }}>
    <KivCircularChart
      margin={insets(0)}
      tooltipBehavior={{ enable: true, format: 'point.x : point.y%' }}
      series={[new DoughnutSeries({ dataSource: shares, ...mappers, animationDuration: 0, hasRealValues: true })]}
      annotations={[
        new CircularChartAnnotation({ content: <Disc />, height: '100%', width: '100%' }),
        new CircularChartAnnotation({ content: <span style={{ fontSize: 15 }}>7.0%</span> }),
      ]}
    />
  </div>
)

const Disc = () => (
  <div style={{ height: '100%', borderRadius: '50%', background: '#e6e6e6', boxShadow: '0 4px 10px #0006' }} />
)
