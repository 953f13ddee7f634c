import type { Navigator } from '../../framework/navigator'
import { chooseByWheels } from '../../toolkit/picker/wheel_sheet'
import { dateColumns, nearestDay, partsOf, timeColumns } from './date_columns'

/** The chosen day from `first` to `last`, at midnight; nothing when the user went back. */
export async function chooseDate(navigator: Navigator, date: Date, first: Date, last: Date) {
  const day = await chooseByWheels(navigator, '选择日期', partsOf(date), dateColumns(first, last))
  return day && nearestDay(day, first, last)
}

/** The day at the chosen hour and minute; the wheels start at those of `present`. */
export async function chooseTime(navigator: Navigator, day: Date, present = day) {
  const time = await chooseByWheels(navigator, '选择时间', [present.getHours(), present.getMinutes()], timeColumns)
  return time && new Date(day.getFullYear(), day.getMonth(), day.getDate(), ...time)
}
