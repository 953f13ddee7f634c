import { KivCartesianChart } from '../../src/components/charts/cartesian/chart'
import {
  type CartesianOptions,
  CategoryAxis,
  LineSeries,
  NumericAxis,
} from '../../src/components/charts/cartesian/options'
import {
  AxisLabelIntersectAction,
  ChartAlignment,
  ChartDataLabelPosition,
  DataMarkerType,
  EdgeLabelPlacement,
  EmptyPointMode,
  LabelPlacement,
  TickPosition,
} from '../../src/components/charts/common/enums'
import type { Given } from '../../src/components/charts/common/settings'

const line = (
  values: readonly (number | null)[],
  more: Given<LineSeries> = {},
  label = (index: number) => `${index + 1}月`,
) =>
  new LineSeries({
    dataSource: values,
    xValueMapper: (_, index) => label(index),
    yValueMapper: (value) => value,
    animationDuration: 0,
    ...more,
  })

const sales = [12, 18, 9, 22, 31, 27, 16]
const visits = [5, 4, 8, 8, 6, 11, 9]
const longTexts = (index: number) => `第${index + 1}周 平均 成交额`
const labels = (action: AxisLabelIntersectAction) => ({
  primaryXAxis: new CategoryAxis({ interval: 1, labelIntersectAction: action }),
  series: [line(sales, {}, longTexts)],
})

const star =
  'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10"><path fill="gold" stroke="brown" d="M5 1l1 3h3L7 6l1 3-3-2-3 2 1-3-2-2h3z"/></svg>'

const charts: Readonly<Record<string, Given<CartesianOptions>>> = {
  'two lines, legend': {
    legend: { isVisible: true },
    title: { text: '成交与拜访' },
    primaryXAxis: new CategoryAxis(),
    series: [line(sales, { name: '成交' }), line(visits, { name: '拜访', dashArray: [6, 3] })],
  },
  'data labels, markers': {
    primaryXAxis: new CategoryAxis(),
    series: [
      line(sales, {
        markerSettings: { isVisible: true, shape: DataMarkerType.diamond, width: 10, height: 10 },
        dataLabelSettings: { isVisible: true },
      }),
      line(visits, { dataLabelSettings: { isVisible: true, useSeriesColor: true } }),
    ],
  },
  'transposed, inversed': {
    isTransposed: true,
    primaryXAxis: new CategoryAxis({ isInversed: true }),
    series: [line(sales, { markerSettings: { isVisible: true } })],
  },
  'two value axes, titles': {
    margin: { left: 30, top: 10, right: 30, bottom: 30 },
    primaryXAxis: new CategoryAxis({ title: { text: '月份' }, labelPlacement: LabelPlacement.onTicks }),
    primaryYAxis: new NumericAxis({ title: { text: '万元', alignment: ChartAlignment.far } }),
    axes: [
      new NumericAxis({ name: 'visits', opposedPosition: true, title: { text: '次' }, majorGridLines: { width: 0 } }),
    ],
    series: [line(sales), line(visits, { yAxisName: 'visits' })],
  },
  'inside, minor ticks': {
    primaryXAxis: new CategoryAxis({ tickPosition: TickPosition.inside, labelPosition: ChartDataLabelPosition.inside }),
    primaryYAxis: new NumericAxis({
      minorTicksPerInterval: 4,
      tickPosition: TickPosition.inside,
      labelPosition: ChartDataLabelPosition.inside,
      edgeLabelPlacement: EdgeLabelPlacement.hide,
    }),
    series: [line(sales)],
  },
  'long labels, hidden': labels(AxisLabelIntersectAction.hide),
  'long labels, turned': labels(AxisLabelIntersectAction.rotate45),
  'long labels, upright': labels(AxisLabelIntersectAction.rotate90),
  'long labels, wrapped': labels(AxisLabelIntersectAction.wrap),
  'long labels, in rows': labels(AxisLabelIntersectAction.multipleRows),
  'pictures as markers': {
    primaryXAxis: new CategoryAxis(),
    series: [line(visits, { markerSettings: { isVisible: true, shape: DataMarkerType.image, image: star } })],
  },
  'numeric axes, missing values': {
    series: [EmptyPointMode.gap, EmptyPointMode.zero, EmptyPointMode.drop, EmptyPointMode.average].map(
      (mode, index) =>
        new LineSeries({
          dataSource: [1, 3, null, 4, 2],
          xValueMapper: (_, place) => place * 2.5,
          yValueMapper: (value) => value && value + index * 5,
          animationDuration: 0,
          emptyPointSettings: { mode },
          markerSettings: { isVisible: true },
        }),
    ),
  },
}

export default function ChartOptions() {
  return (
    <div style={{ height: '100%', overflow: 'auto', background: '#fff' }}>
      {Object.entries(charts).map(([name, options]) => (
        <section key={name} style={{ height: 260 }} aria-label={name}>
          <KivCartesianChart {...options} />
        </section>
      ))}
    </div>
  )
}
