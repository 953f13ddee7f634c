import { TrendChart } from '../../src/pages/dashboard_page/pages/trend/chart'

interface Day {
  readonly day: string
  readonly value: number | null
}

const days = (count: number, value: (day: number) => number | null): Day[] =>
  Array.from({ length: count }, (_, index) => ({ day: String(index + 1).padStart(2, '0'), value: value(index) }))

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
export default function Trend() {
  const asked = new URLSearchParams(location.search)
  return (
    <TrendChart
      days={cases[asked.get('data') ?? 'month']}
      figureOf={({ value }) => value}
      name="合同数"
      interval={Number(asked.get('interval')) || undefined}
      animationDuration={Number(asked.get('duration') ?? 2500)}
    />
  )
}
