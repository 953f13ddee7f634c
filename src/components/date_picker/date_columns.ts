import type { Column } from '../../toolkit/picker/wheel_sheet'

/** What the wheels were turned to. A month that is too short for the day does not change the wish. */
export type WantedDay = readonly [year: number, month: number, day: number]

export const partsOf = (date: Date): WantedDay => [date.getFullYear(), date.getMonth() + 1, date.getDate()]

/** The day from `first` to `last` that comes nearest. */
export function nearestDay([year, month, day]: WantedDay, first: Date, last: Date): Date {
  const date = new Date(year, month - 1, Math.min(day, daysOf(year, month)))
  return date < first ? first : date > last ? last : date
}

/** Wheels for year, month and day, which offer the days from `first` to `last` only. */
export const dateColumns =
  (first: Date, last: Date) =>
  (wanted: WantedDay): readonly Column<WantedDay>[] => {
    const [firstYear, firstMonth, firstDay] = partsOf(first)
    const [lastYear, lastMonth, lastDay] = partsOf(last)
    const [year, month, day] = partsOf(nearestDay(wanted, first, last))
    const isFirstMonth = year === firstYear && month === firstMonth
    const isLastMonth = year === lastYear && month === lastMonth
    return [
      column('年', firstYear, lastYear, year, (it) => [it, wanted[1], wanted[2]]),
      column('月', year === firstYear ? firstMonth : 1, year === lastYear ? lastMonth : 12, month, (it) => [
        year,
        it,
        wanted[2],
      ]),
      column('日', isFirstMonth ? firstDay : 1, isLastMonth ? lastDay : daysOf(year, month), day, (it) => [
        year,
        month,
        it,
      ]),
    ]
  }

type Time = readonly [hour: number, minute: number]

export const timeColumns = ([hour, minute]: Time): readonly Column<Time>[] => [
  column('时', 0, 23, hour, (it) => [it, minute]),
  column('分', 0, 59, minute, (it) => [hour, it]),
]

const daysOf = (year: number, month: number) => new Date(year, month, 0).getDate()

const column = <T>(
  unit: string,
  first: number,
  last: number,
  current: number,
  choose: (number: number) => T,
): Column<T> => ({
  label: unit,
  texts: Array.from({ length: last - first + 1 }, (_, index) => `${first + index}${unit}`),
  index: current - first,
  turnTo: (index) => choose(first + index),
})
