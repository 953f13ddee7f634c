import { KivCartesianChart } from '../../src/components/charts/cartesian/chart'
import { CategoryAxis, LineSeries, NumericAxis } from '../../src/components/charts/cartesian/options'
import { EdgeLabelPlacement, LegendItemOverflowMode } from '../../src/components/charts/common/enums'

type Day = readonly [day: string, value: number | null]

const days = (count: number, value: (day: number) => number | null): Day[] =>
  Array.from({ length: count }, (_, index) => [String(index + 1).padStart(2, '0'), value(index)])

const cases: Readonly<Record<string, Day[]>> = {
  month: days(30, (day) => [3, 5, 2, 0, 1, 4, 7, 6, 6, 2, 3][day % 11]),
  none: [],
  one: days(1, () => 3),
  equal: days(12, () => 4),
  negative: days(12, (day) => Math.sin(day) * 8 - 3),
  huge: days(12, (day) => (day + 1) * 1.3e15),
  gaps: days(12, (day) => (day % 4 === 2 ? null : day)),
  thousands: days(10_000, (day) => Math.sin(day / 300) * 50 + ((day * 7919) % 13)),
}

/** The chart of the trend screens; `?data=` takes other figures, `?interval=1` labels each whole number. */
export default function TrendChart() {
  const asked = new URLSearchParams(location.search)
  const interval = Number(asked.get('interval')) || undefined
  return (
    <KivCartesianChart
      plotAreaBorderWidth={0}
      legend={{ isVisible: true, overflowMode: LegendItemOverflowMode.wrap }}
      primaryXAxis={
        new CategoryAxis({ edgeLabelPlacement: EdgeLabelPlacement.shift, interval: 1, majorGridLines: { width: 0 } })
      }
      primaryYAxis={new NumericAxis({ axisLine: { width: 0 }, majorTickLines: { size: 0, width: 1 }, interval })}
      tooltipBehavior={{ enable: true, format: '2026-12-point.x : point.y' }}
      zoomPanBehavior={{
        enablePinching: true,
        enableDoubleTapZooming: true,
        enablePanning: true,
        enableSelectionZooming: true,
      }}
      series={[
        new LineSeries({
          dataSource: cases[asked.get('data') ?? 'month'],
          xValueMapper: ([day]) => day,
          yValueMapper: ([, value]) => value,
          name: '合同数',
          animationDuration: Number(asked.get('duration') ?? 2500),
          markerSettings: { isVisible: true },
        }),
      ]}
    />
  )
}
