import {
  ChartDataLabelPosition,
  EmptyPointMode,
  LegendItemOverflowMode,
  LegendPosition,
  SmartLabelMode,
} from '../../src/components/charts/common/enums'
import { KivFunnelChart } from '../../src/components/charts/funnel/chart'
import { FunnelSeries } from '../../src/components/charts/funnel/options'
import { mappers, samples } from './samples'

const data = { dataSource: samples([12, 7, undefined, 5, 3]), ...mappers }
const tooltipBehavior = { enable: true }

/** Every option that shows, for looking and for touching. */
export default () => (
  <div style={{ display: 'grid', gridAutoRows: 260, gap: 8 }}>
    <KivFunnelChart
      title={{ text: '点一下移出' }}
      tooltipBehavior={tooltipBehavior}
      legend={{ isVisible: true, position: LegendPosition.right }}
      series={new FunnelSeries({ ...data, explode: true, explodeIndex: 0, dataLabelSettings: { isVisible: true } })}
    />
    <KivFunnelChart
      title={{ text: '外部标签' }}
      tooltipBehavior={tooltipBehavior}
      series={
        new FunnelSeries({
          ...data,
          width: '60%',
          neckWidth: '5%',
          emptyPointSettings: { mode: EmptyPointMode.average },
          borderWidth: 1,
          borderColor: 0xff000000,
          selectionSettings: { enable: true },
          dataLabelSettings: { isVisible: true, labelPosition: ChartDataLabelPosition.outside },
        })
      }
    />
    <KivFunnelChart
      title={{ text: '放不下的标签移到外面' }}
      tooltipBehavior={tooltipBehavior}
      smartLabelMode={SmartLabelMode.shift}
      legend={{ isVisible: true, overflowMode: LegendItemOverflowMode.scroll, position: LegendPosition.bottom }}
      series={
        new FunnelSeries({
          dataSource: samples([40, 30, 2, 1, 20, 15, 10], '很长的状态'),
          ...mappers,
          dataLabelSettings: { isVisible: true },
        })
      }
    />
  </div>
)
