import { KivCircularChart } from '../../src/components/charts/circular/chart'
import {
  type CircularChartOptions,
  type CircularSeries,
  CornerStyle,
  DoughnutSeries,
  PieSeries,
} from '../../src/components/charts/circular/options'
import {
  ActivationMode,
  ChartAlignment,
  ChartDataLabelPosition,
  EmptyPointMode,
  LabelIntersectAction,
  TooltipPosition,
} from '../../src/components/charts/common/enums'
import type { TooltipBehavior } from '../../src/components/charts/common/options'
import type { SeriesOptions } from '../../src/components/charts/common/series'
import type { Given } from '../../src/components/charts/common/settings'
import { mappers, type Sample, samples } from './samples'

const data = { dataSource: samples([12, 7, 5, 3]), ...mappers }
const doughnut = (given: SeriesOptions<CircularSeries, { readonly dataSource?: Sample[] }> = {}) => [
  new DoughnutSeries({ ...data, ...given }),
]
const tooltip = (tooltipBehavior: Given<TooltipBehavior>) => ({
  series: doughnut(),
  tooltipBehavior: { enable: true, ...tooltipBehavior },
})
const { inside, outside } = ChartDataLabelPosition
const blue = 0xff355c7d

const charts: Readonly<Record<string, Given<CircularChartOptions>>> = {
  '标签：底色、边框、半透明': {
    series: doughnut({
      dataLabelSettings: {
        isVisible: true,
        labelPosition: outside,
        color: 0xffffcd60,
        borderColor: blue,
        borderWidth: 2,
        borderRadius: 12,
        opacity: 0.6,
        textStyle: { fontSize: 15, fontWeight: 700, color: blue },
      },
    }),
  },
  '标签：转30度': { series: doughnut({ dataLabelSettings: { isVisible: true, labelPosition: inside, angle: 30 } }) },
  '标签：放不下也都显示': {
    series: doughnut({
      dataSource: samples([30, 1, 1, 1, 1, 1, 9]),
      dataLabelSettings: {
        isVisible: true,
        labelPosition: outside,
        labelIntersectAction: LabelIntersectAction.none,
        connectorLineSettings: { width: 3 },
      },
    }),
  },
  '偏左，自选颜色，半透明，圆头': {
    title: { text: '偏左，自选颜色', alignment: ChartAlignment.far, backgroundColor: 0xffffcd60 },
    backgroundColor: 0xfff5f6f8,
    centerX: '30%',
    centerY: '40%',
    palette: [0xff2e6fe5, 0xff52c41a],
    series: doughnut({ opacity: 0.6, cornerStyle: CornerStyle.startCurve, radius: '70', innerRadius: '80%' }),
  },
  '全部移出，长按收回；空值算零': {
    series: [
      new PieSeries({
        ...data,
        dataSource: samples([12, undefined, 5, 3]),
        explode: true,
        explodeAll: true,
        explodeOffset: '20%',
        explodeGesture: ActivationMode.longPress,
        emptyPointSettings: { mode: EmptyPointMode.zero },
        dataLabelSettings: { isVisible: true },
      }),
    ],
  },
  '提示：跟着手指，不消失，两行靠右': tooltip({
    tooltipPosition: TooltipPosition.pointer,
    shouldAlwaysShow: true,
    format: 'point.x\npoint.y 份合同',
    textAlignment: ChartAlignment.far,
  }),
  '提示：双击，边框，半透明，没有阴影': tooltip({
    activationMode: ActivationMode.doubleTap,
    borderColor: 0xffffcd60,
    borderWidth: 2,
    opacity: 0.6,
    elevation: 0,
    textStyle: { fontSize: 16, color: 0xffffcd60 },
  }),
  '提示：长按，慢慢出来，一秒就走': tooltip({
    activationMode: ActivationMode.longPress,
    animationDuration: 800,
    duration: 1800,
  }),
}

/** How labels and tooltips may look, and what else the circle and its slices may do. */
export default () => (
  <div style={{ height: '100%', overflow: 'auto', background: '#fff' }}>
    {Object.entries(charts).map(([name, options]) => (
      <section key={name} aria-label={name} style={{ height: 240 }}>
        <KivCircularChart title={{ text: name, textStyle: { fontSize: 12 } }} {...options} />
      </section>
    ))}
  </div>
)
