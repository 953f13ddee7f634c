import { CategoryAxis, LineSeries, type MarkerSettings } from '../../src/components/charts/cartesian/options'
import {
  ChartAlignment,
  ChartDataLabelAlignment,
  DataMarkerType,
  EmptyPointMode,
  LabelIntersectAction,
} from '../../src/components/charts/common/enums'
import type { DataLabelSettings } from '../../src/components/charts/common/options'
import type { Given } from '../../src/components/charts/common/settings'
import { type Charts, chartList, line, sales, visits } from '../chart_list'

const months = (...series: LineSeries[]) => ({ primaryXAxis: new CategoryAxis(), series })
const marked = (more?: Given<MarkerSettings>) => ({ markerSettings: { isVisible: true, ...more } })
const labelled = (settings: Given<DataLabelSettings>, values = sales) =>
  months(line(values, { ...marked(), dataLabelSettings: { isVisible: true, ...settings } }))

const star =
  'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10"><path fill="gold" stroke="brown" d="M5 1l1 3h3L7 6l1 3-3-2-3 2 1-3-2-2h3z"/></svg>'

const { image, ...shapes } = DataMarkerType
const { top, outer, bottom, middle } = ChartDataLabelAlignment

/** What a screen can set on a line, its markers and its data labels. */
const charts: Charts = {
  'widths, dashes, opacity': months(
    line(sales, { width: 6, opacity: 0.4 }),
    line(visits, { dashArray: [8, 4, 2, 4], width: 3 }),
  ),
  'its entry in the legend': {
    ...months(
      line(sales, { name: '成交', legendItemText: '成交（万元）', color: 0xff2e6fe5 }),
      line(visits, { name: '拜访', isVisible: false }),
      line([1, 2, 3], { isVisibleInLegend: false }),
    ),
    legend: { isVisible: true },
  },
  'markers of every shape': months(
    ...Object.values(shapes).map((shape, index) =>
      line(
        visits.map((value) => value + 8 * index),
        marked({ shape, width: 12, height: 12 }),
      ),
    ),
  ),
  'markers, their own looks': months(
    line(sales, marked({ width: 16, height: 8, color: 0xffffcd60, borderWidth: 1 })),
    line(visits, marked({ borderWidth: 0, color: 0xffc06c84 })),
  ),
  'pictures as markers': months(line(visits, marked({ shape: image, image: star }))),
  'points with colours and texts of their own': months(
    new LineSeries({
      dataSource: sales,
      xValueMapper: (_, index) => `${index + 1}月`,
      yValueMapper: (value) => value,
      pointColorMapper: (value) => (value > 20 ? 0xff52c41a : undefined),
      dataLabelMapper: (value) => (value > 20 ? '达标' : ''),
      animationDuration: 0,
      ...marked(),
      dataLabelSettings: { isVisible: true, useSeriesColor: true },
    }),
  ),
  'data labels where there is room': labelled({}),
  'data labels above': labelled({ labelAlignment: top }),
  'data labels outside': labelled({ labelAlignment: outer }),
  'data labels below': labelled({ labelAlignment: bottom }),
  'data labels on the line': labelled({ labelAlignment: middle }),
  'data labels further up': labelled({ labelAlignment: top, alignment: ChartAlignment.far }),
  'data labels further down': labelled({ labelAlignment: top, alignment: ChartAlignment.near }),
  'data labels in boxes': {
    ...months(
      line(sales, { dataLabelSettings: { isVisible: true, borderWidth: 1, borderColor: 0xff355c7d, borderRadius: 0 } }),
      line(visits, { dataLabelSettings: { isVisible: true, useSeriesColor: true, opacity: 0.6 } }),
    ),
  },
  'data labels, turned': labelled({ angle: 45, textStyle: { color: 0xffff4d4f, fontSize: 14 } }),
  'data labels, none left out': labelled({ labelIntersectAction: LabelIntersectAction.none }, [
    ...sales,
    ...visits,
    ...sales,
    ...visits,
  ]),
  'missing values': {
    series: Object.values(EmptyPointMode).map(
      (mode, index) =>
        new LineSeries({
          dataSource: [1, 3, null, 4, 2],
          xValueMapper: (_, place) => place * 2.5,
          yValueMapper: (value) => value && value + index * 5,
          animationDuration: 0,
          emptyPointSettings: { mode, color: 0xffffcd60, borderColor: 0xffff4d4f, borderWidth: 2 },
          ...marked(),
        }),
    ),
  },
}

export default chartList(charts)
