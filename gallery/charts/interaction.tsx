import { KivCartesianChart } from '../../src/components/charts/cartesian/chart'
import type { CartesianOptions } from '../../src/components/charts/cartesian/chart_options'
import { CategoryAxis, LineSeries } from '../../src/components/charts/cartesian/options'
import {
  ActivationMode,
  ChartAlignment,
  CrosshairLineType,
  SelectionType,
  TrackballDisplayMode,
  ZoomMode,
} from '../../src/components/charts/common/enums'
import type { Given } from '../../src/components/charts/common/settings'
import { CrosshairBehavior } from '../../src/components/charts/interaction/crosshair'
import { TrackballBehavior } from '../../src/components/charts/interaction/trackball'

const days = Array.from({ length: 30 }, (_, day) => ({
  day: `${day + 1}日`,
  signed: (day * 7) % 11,
  lost: (day * 5) % 8,
}))

const lines = (more: Given<LineSeries> = {}) =>
  (['signed', 'lost'] as const).map(
    (kind) =>
      new LineSeries({
        dataSource: days,
        xValueMapper: ({ day }) => day,
        yValueMapper: (each) => each[kind],
        name: { signed: '签约', lost: '流失' }[kind],
        animationDuration: 0,
        ...more,
      }),
  )

const { singleTap, doubleTap } = ActivationMode
const allZooms = {
  enablePinching: true,
  enableDoubleTapZooming: true,
  enablePanning: true,
  enableSelectionZooming: true,
}
const selectable = lines({ selectionSettings: { enable: true }, borderWidth: 3 })

const cases: Readonly<Record<string, Given<CartesianOptions>>> = {
  轨迹球: { trackballBehavior: new TrackballBehavior({ enable: true, activationMode: singleTap }) },
  '轨迹球，合并显示，不消失': {
    trackballBehavior: new TrackballBehavior({
      enable: true,
      shouldAlwaysShow: true,
      tooltipAlignment: ChartAlignment.near,
      tooltipDisplayMode: TrackballDisplayMode.groupAllPoints,
    }),
  },
  十字线: { crosshairBehavior: new CrosshairBehavior({ enable: true, activationMode: singleTap }) },
  '十字线，双击，只有横线': {
    crosshairBehavior: new CrosshairBehavior({
      enable: true,
      activationMode: doubleTap,
      hideDelay: 1500,
      lineType: CrosshairLineType.horizontal,
    }),
  },
  只缩放横轴: { zoomPanBehavior: { ...allZooms, zoomMode: ZoomMode.x }, tooltipBehavior: { enable: true } },
  '选择一段，可多选': { series: selectable, enableMultiSelection: true },
  选择整条线: { series: selectable, selectionType: SelectionType.series },
  选择同一天: { series: selectable, selectionType: SelectionType.cluster },
}

/** Everything that answers a touch on a chart with axes, besides what the trend chart has. */
export default () => (
  <div style={{ height: '100%', overflow: 'auto', paddingRight: 20, boxSizing: 'border-box', background: '#fff' }}>
    {Object.entries(cases).map(([name, options]) => (
      <section key={name} aria-label={name} style={{ height: 240 }}>
        <KivCartesianChart title={{ text: name }} primaryXAxis={new CategoryAxis()} series={lines()} {...options} />
      </section>
    ))}
  </div>
)
