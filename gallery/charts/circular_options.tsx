import { KivCircularChart } from '../../src/components/charts/circular/chart'
import {
  CircularChartGroupMode,
  CornerStyle,
  DoughnutSeries,
  PieSeries,
  RadialBarSeries,
} from '../../src/components/charts/circular/options'
import {
  ActivationMode,
  ChartAlignment,
  ChartDataLabelPosition,
  ConnectorType,
  EmptyPointMode,
  LegendIconType,
  LegendPosition,
  SortingOrder,
} from '../../src/components/charts/common/enums'
import { white } from '../../src/components/charts/common/theme'
import { mappers, type Sample, samples } from './samples'

const data = { dataSource: samples([12, 7, undefined, 5, 3]), ...mappers }
const labels = { isVisible: true }
const outside = { isVisible: true, labelPosition: ChartDataLabelPosition.outside }
const tooltipBehavior = { enable: true }

/** Every option that shows, for looking and for touching. */
export default () => (
  <div style={{ display: 'grid', gridAutoRows: 260, gap: 8 }}>
    <KivCircularChart
      title={{ text: '饼图：点一下移出', alignment: ChartAlignment.near }}
      tooltipBehavior={tooltipBehavior}
      legend={{ isVisible: true, position: LegendPosition.right }}
      series={[new PieSeries({ ...data, explode: true, explodeIndex: 1, dataLabelSettings: labels })]}
    />
    <KivCircularChart
      title={{ text: '环形条' }}
      tooltipBehavior={tooltipBehavior}
      legend={{ isVisible: true, position: LegendPosition.left }}
      series={[
        new RadialBarSeries({
          ...data,
          maximumValue: 15,
          radius: '100%',
          innerRadius: '30%',
          gap: '3%',
          cornerStyle: CornerStyle.bothCurve,
          dataLabelSettings: labels,
        }),
      ]}
    />
    <KivCircularChart
      title={{ text: '选择：双击', borderWidth: 1, borderColor: 0xffdbdbdb }}
      tooltipBehavior={tooltipBehavior}
      selectionGesture={ActivationMode.doubleTap}
      enableMultiSelection
      legend={{ isVisible: true, position: LegendPosition.top, iconBorderWidth: 1, iconBorderColor: 0xff000000 }}
      series={[
        new DoughnutSeries({
          ...data,
          startAngle: 270,
          endAngle: 90,
          cornerStyle: CornerStyle.bothCurve,
          legendIconType: LegendIconType.diamond,
          selectionSettings: { enable: true, selectedBorderWidth: 2, selectedBorderColor: 0xff000000 },
          initialSelectedDataIndexes: [0],
          strokeWidth: 2,
          strokeColor: white,
          dataLabelSettings: { ...outside, connectorLineSettings: { type: ConnectorType.curve, width: 2 } },
        }),
      ]}
    />
    <KivCircularChart
      title={{ text: '排序、合并、空值取平均' }}
      tooltipBehavior={tooltipBehavior}
      borderWidth={1}
      borderColor={0xffdbdbdb}
      series={[
        new DoughnutSeries({
          ...data,
          sortFieldValueMapper: ({ count }: Sample) => count,
          sortingOrder: SortingOrder.descending,
          groupMode: CircularChartGroupMode.point,
          groupTo: 3,
          emptyPointSettings: { mode: EmptyPointMode.average },
          pointRadiusMapper: (_: Sample, index) => (index ? undefined : '95%'),
          dataLabelSettings: { ...outside, useSeriesColor: true },
        }),
      ]}
    />
  </div>
)
