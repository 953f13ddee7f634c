import { CategoryAxis, NumericAxis } from '../../src/components/charts/cartesian/options'
import {
  AxisLabelIntersectAction,
  ChartAlignment,
  ChartDataLabelPosition,
  ChartRangePadding,
  EdgeLabelPlacement,
  LabelPlacement,
  TickPosition,
} from '../../src/components/charts/common/enums'
import { type Charts, chartList, line, sales, visits } from '../chart_list'

const longLabels = (action: AxisLabelIntersectAction) => ({
  primaryXAxis: new CategoryAxis({ interval: 1, labelIntersectAction: action }),
  series: [line(sales, {}, (index) => `第${index + 1}周 平均 成交额`)],
})

const edgeLabels = (edgeLabelPlacement: EdgeLabelPlacement) => ({
  primaryXAxis: new CategoryAxis({ edgeLabelPlacement, labelPlacement: LabelPlacement.onTicks }),
  primaryYAxis: new NumericAxis({ edgeLabelPlacement }),
  series: [line(sales, {}, (index) => `2026年${index + 1}月`)],
})

const padded = (rangePadding: ChartRangePadding) => ({
  primaryXAxis: new CategoryAxis(),
  primaryYAxis: new NumericAxis({ rangePadding }),
  series: [line(sales.map((value) => value + 60))],
})

const beside = {
  margin: { left: 30, top: 10, right: 30, bottom: 30 },
  series: [line(sales), line(visits, { yAxisName: 'visits' })],
}

const { inside } = ChartDataLabelPosition

/** What a screen can set on the axes and around them. */
const charts: Charts = {
  'two lines, legend': {
    legend: { isVisible: true },
    title: { text: '成交与拜访' },
    primaryXAxis: new CategoryAxis(),
    series: [line(sales, { name: '成交' }), line(visits, { name: '拜访', dashArray: [6, 3] })],
  },
  'box, title, colours': {
    title: { text: '成交', alignment: ChartAlignment.near, borderWidth: 1, borderColor: 0xff2e6fe5 },
    backgroundColor: 0xfff5f6f8,
    borderColor: 0xff2e6fe5,
    borderWidth: 2,
    plotAreaBorderColor: 0xfff67280,
    plotAreaBorderWidth: 2,
    palette: [0xff2e6fe5],
    primaryXAxis: new CategoryAxis({ labelStyle: { color: 0xff2e6fe5, fontSize: 14, fontWeight: 700 } }),
    series: [line(sales)],
  },
  'dark theme': {
    style: { colorScheme: 'dark', background: '#222' },
    title: { text: '成交与拜访' },
    legend: { isVisible: true },
    primaryXAxis: new CategoryAxis(),
    primaryYAxis: new NumericAxis({ minorTicksPerInterval: 1 }),
    series: [
      line(sales, { dataLabelSettings: { isVisible: true } }),
      line(visits, { markerSettings: { isVisible: true } }),
    ],
  },
  transposed: { isTransposed: true, primaryXAxis: new CategoryAxis(), series: [line(sales)] },
  'transposed, inversed': {
    isTransposed: true,
    primaryXAxis: new CategoryAxis({ isInversed: true }),
    series: [line(sales, { markerSettings: { isVisible: true } })],
  },
  'inversed, on the far sides': {
    primaryXAxis: new CategoryAxis({ isInversed: true, opposedPosition: true }),
    primaryYAxis: new NumericAxis({ isInversed: true, opposedPosition: true }),
    series: [line(sales)],
  },
  'two value axes, titles': {
    ...beside,
    primaryXAxis: new CategoryAxis({ title: { text: '月份' }, labelPlacement: LabelPlacement.onTicks }),
    primaryYAxis: new NumericAxis({ title: { text: '万元', alignment: ChartAlignment.far } }),
    axes: [
      new NumericAxis({ name: 'visits', opposedPosition: true, title: { text: '次' }, majorGridLines: { width: 0 } }),
    ],
  },
  'two value axes on one side': {
    ...beside,
    primaryXAxis: new CategoryAxis(),
    axes: [new NumericAxis({ name: 'visits', majorGridLines: { width: 0 }, tickPosition: TickPosition.inside })],
  },
  'inside, minor ticks': {
    primaryXAxis: new CategoryAxis({ tickPosition: TickPosition.inside, labelPosition: inside }),
    primaryYAxis: new NumericAxis({
      minorTicksPerInterval: 4,
      tickPosition: TickPosition.inside,
      labelPosition: inside,
      edgeLabelPlacement: EdgeLabelPlacement.hide,
    }),
    series: [line(sales)],
  },
  'dashed lines, plot offset': {
    plotAreaBorderWidth: 0,
    primaryXAxis: new CategoryAxis({ plotOffset: 20, majorGridLines: { width: 0 } }),
    primaryYAxis: new NumericAxis({
      plotOffset: 20,
      axisLine: { width: 3, dashArray: [8, 4] },
      majorTickLines: { size: 10, width: 2 },
      majorGridLines: { width: 1, dashArray: [2, 4] },
    }),
    series: [line(sales)],
  },
  'long labels, hidden': longLabels(AxisLabelIntersectAction.hide),
  'long labels, turned': longLabels(AxisLabelIntersectAction.rotate45),
  'long labels, upright': longLabels(AxisLabelIntersectAction.rotate90),
  'long labels, wrapped': longLabels(AxisLabelIntersectAction.wrap),
  'long labels, in rows': longLabels(AxisLabelIntersectAction.multipleRows),
  'long labels, over one another': longLabels(AxisLabelIntersectAction.none),
  'labels turned by hand': {
    primaryXAxis: new CategoryAxis({ labelRotation: -30 }),
    primaryYAxis: new NumericAxis({ labelRotation: 60 }),
    series: [line(sales.map((value) => value * 1000))],
  },
  'labels at the ends': edgeLabels(EdgeLabelPlacement.none),
  'labels at the ends, shifted': edgeLabels(EdgeLabelPlacement.shift),
  'labels at the ends, hidden': edgeLabels(EdgeLabelPlacement.hide),
  'range as it is': padded(ChartRangePadding.none),
  'range, normal': padded(ChartRangePadding.normal),
  'range, rounded': padded(ChartRangePadding.round),
  'range, one interval more': padded(ChartRangePadding.additional),
  'few labels, a part in view': {
    primaryXAxis: new CategoryAxis({ zoomFactor: 0.5, zoomPosition: 0.25 }),
    primaryYAxis: new NumericAxis({ maximumLabels: 1 }),
    series: [line(sales, { markerSettings: { isVisible: true } })],
  },
  'points of two lines share their places': {
    primaryXAxis: new CategoryAxis({ arrangeByIndex: true }),
    series: [line(sales), line(visits, {}, (index) => `${index + 1}周`)],
  },
  'no axis in view': {
    primaryXAxis: new CategoryAxis({ isVisible: false }),
    primaryYAxis: new NumericAxis({ isVisible: false }),
    series: [line(sales)],
  },
}

export default chartList(charts)
