import type { Navigator } from '../../framework/navigator'
import { dateColumns, timeColumns } from './date_columns'
import { type Column, WheelSheet } from './wheel_sheet'

/** The chosen day from `first` to `last`, at midnight; nothing when the user went back. */
export const chooseDate = (navigator: Navigator, date: Date, first: Date, last: Date) =>
  choose(navigator, '选择日期', dayOf(date), dateColumns(first, last))

/** The same day at the chosen hour and minute. */
export const chooseTime = (navigator: Navigator, date: Date) => choose(navigator, '选择时间', date, timeColumns)

const dayOf = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate())

function choose(
  navigator: Navigator,
  title: string,
  initial: Date,
  columnsOf: (date: Date) => readonly Column<Date>[],
) {
  return navigator.show<Date>((entry) => (
    <WheelSheet entry={entry} title={title} initial={initial} columnsOf={columnsOf} />
  )).result
}
