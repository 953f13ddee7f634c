import type { CSSProperties } from 'react'
import { KivCircularChart } from '../../src/components/charts/circular/chart'
import { DoughnutSeries } from '../../src/components/charts/circular/options'
import { ChartDataLabelPosition, LegendItemOverflowMode } from '../../src/components/charts/common/enums'
import { KivFunnelChart } from '../../src/components/charts/funnel/chart'
import { FunnelSeries } from '../../src/components/charts/funnel/options'
import { mappers, samples } from './samples'

const many = (length: number) => Array.from({ length }, (_, index) => 1 + ((index * 7) % 11))

const cases: Readonly<Record<string, { counts?: readonly (number | undefined)[]; box?: CSSProperties }>> = {
  没有数据源: {},
  没有数据: { counts: [] },
  全是零: { counts: [0, 0, 0] },
  一个: { counts: [9] },
  负数: { counts: [-5, 3, -2] },
  一个极大: { counts: [1e300, 1, 2] },
  无穷: { counts: [Number.POSITIVE_INFINITY, 4, Number.NaN] },
  很多: { counts: many(40) },
  几千个: { counts: many(4000) },
  没有高度: { counts: [1, 2], box: { height: 0 } },
  很窄: { counts: [1, 2], box: { width: 12 } },
}

/** Whatever the figures are, a chart stays in its box and answers. */
export default () => (
  <div style={{ display: 'grid', gridTemplateColumns: '1fr 1fr', gridAutoRows: 200 }}>
    {Object.entries(cases).flatMap(([name, { counts, box }]) => {
      const dataSource = counts && samples(counts)
      const shared = {
        title: { text: name, textStyle: { fontSize: 10 } },
        tooltipBehavior: { enable: true },
        legend: { isVisible: true, overflowMode: LegendItemOverflowMode.wrap },
      }
      const dataLabelSettings = { isVisible: true, labelPosition: ChartDataLabelPosition.outside }
      const circle = new DoughnutSeries({ dataSource, ...mappers, dataLabelSettings })
      const funnel = new FunnelSeries({ dataSource, ...mappers, dataLabelSettings: { isVisible: true } })
      return [
        <div key={`${name}1`} style={box}>
          <KivCircularChart {...shared} series={[circle]} />
        </div>,
        <div key={`${name}2`} style={box}>
          <KivFunnelChart {...shared} series={funnel} />
        </div>,
      ]
    })}
  </div>
)
