import { KivCircularChart } from '../../src/components/charts/circular/chart'
import { DoughnutSeries } from '../../src/components/charts/circular/options'
import {
  ChartAlignment,
  DataMarkerType,
  LegendIconType,
  LegendItemOrientation,
  LegendItemOverflowMode,
  LegendPosition,
} from '../../src/components/charts/common/enums'
import type { Given } from '../../src/components/charts/common/settings'
import { Legend } from '../../src/components/charts/legend/options'
import { LegendIcon } from '../../src/components/charts/legend/view'
import { mappers, samples } from './samples'

const { wrap, scroll, none } = LegendItemOverflowMode
const { top, bottom, left, right } = LegendPosition

const legends: Readonly<Record<string, Given<Legend>>> = {
  '下，换行，靠右': { position: bottom, overflowMode: wrap, alignment: ChartAlignment.far },
  '上，滚动': { position: top, overflowMode: scroll },
  '左，分栏': { position: left, overflowMode: wrap },
  '右，放不下的不显示': { position: right, overflowMode: none, alignment: ChartAlignment.near },
  '下，竖排': { position: bottom, orientation: LegendItemOrientation.vertical, overflowMode: wrap },
  '底色、边框、大图标，点了不变': {
    position: bottom,
    overflowMode: wrap,
    backgroundColor: 0xfffff7e0,
    borderColor: 0xffffcd60,
    borderWidth: 1,
    iconWidth: 18,
    iconHeight: 18,
    iconBorderWidth: 2,
    iconBorderColor: 0xff355c7d,
    opacity: 0.5,
    padding: 8,
    itemPadding: 16,
    textStyle: { fontSize: 15, fontWeight: 700, color: 0xff355c7d },
    toggleSeriesVisibility: false,
  },
}

const kinds =
  'line fastline spline stepline area splinearea steparea bar column bubble pie doughnut radialbar funnel pyramid'

/** Every place and look of a legend, and the icons of all kinds of series. */
export default () => (
  <div style={{ height: '100%', overflow: 'auto', background: '#fff' }}>
    {Object.entries(legends).map(([name, legend]) => (
      <section key={name} aria-label={name} style={{ height: 220 }}>
        <KivCircularChart
          title={{ text: name, textStyle: { fontSize: 11 } }}
          legend={{ isVisible: true, ...legend }}
          series={[
            new DoughnutSeries({
              dataSource: samples([9, 3, 8, 2, 7, 4, 6, 5], '很长的状态'),
              ...mappers,
              legendIconType: legend.iconBorderWidth ? LegendIconType.pentagon : undefined,
            }),
          ]}
        />
      </section>
    ))}
    {kinds.split(' ').map((seriesType) => (
      <p key={seriesType} style={{ display: 'inline-flex', width: 110, margin: 5 }}>
        <svg viewBox="-16 -16 32 32" width="32" height="32" aria-hidden="true">
          <LegendIcon
            legend={new Legend()}
            item={{
              text: seriesType,
              index: 0,
              isOff: false,
              color: 0xffc06c84,
              iconType: LegendIconType.seriesType,
              seriesType,
              markerShape: seriesType === 'line' ? DataMarkerType.diamond : undefined,
              share: 0.7,
            }}
          />
        </svg>
        {seriesType}
      </p>
    ))}
  </div>
)
