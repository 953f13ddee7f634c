import type { Column } from './wheel_sheet'

/** Wheels for year, month and day, which offer the days from `first` to `last` only. */
export function dateColumns(first: Date, last: Date): (date: Date) => readonly Column<Date>[] {
  const within = (date: Date) => (date < first ? first : date > last ? last : date)

  return (date) => {
    const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()]
    const isFirstYear = year === first.getFullYear()
    const isLastYear = year === last.getFullYear()
    const isFirstMonth = isFirstYear && month === first.getMonth()
    const isLastMonth = isLastYear && month === last.getMonth()
    // The 31st becomes the 30th where a month is shorter.
    const withMonth = (y: number, m: number) => within(new Date(y, m, Math.min(day, daysOf(y, m))))
    return [
      column('年', first.getFullYear(), last.getFullYear(), year, (it) => withMonth(it, month)),
      column('月', isFirstYear ? first.getMonth() + 1 : 1, isLastYear ? last.getMonth() + 1 : 12, month + 1, (it) =>
        withMonth(year, it - 1),
      ),
      column(
        '日',
        isFirstMonth ? first.getDate() : 1,
        isLastMonth ? last.getDate() : daysOf(year, month),
        day,
        (it) => new Date(year, month, it),
      ),
    ]
  }
}

export function timeColumns(date: Date): readonly Column<Date>[] {
  const [year, month, day, hour, minute] = [
    date.getFullYear(),
    date.getMonth(),
    date.getDate(),
    date.getHours(),
    date.getMinutes(),
  ]
  return [
    column('时', 0, 23, hour, (it) => new Date(year, month, day, it, minute)),
    column('分', 0, 59, minute, (it) => new Date(year, month, day, hour, it)),
  ]
}

const daysOf = (year: number, month: number) => new Date(year, month + 1, 0).getDate()

const column = (
  unit: string,
  first: number,
  last: number,
  current: number,
  choose: (number: number) => Date,
): Column<Date> => ({
  label: unit,
  texts: Array.from({ length: last - first + 1 }, (_, index) => `${first + index}${unit}`),
  index: current - first,
  turnTo: (index) => choose(first + index),
})
