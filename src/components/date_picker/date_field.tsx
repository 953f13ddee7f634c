import { dateTimeText, savedDate } from '../../common/dates'
import type { Navigator } from '../../framework/navigator'
import { clock } from '../../platform/clock'
import type { Control } from '../../toolkit/form/form_field'
import { PickerBox } from '../../toolkit/picker/picker_box'
import { chooseDate, chooseTime } from './choose_date'

interface Props extends Omit<Control<Date | undefined>, 'value'> {
  /** A record from the server holds a text. */
  readonly value?: Date | string | null
  /** Down to what the date is shown. Below the day, the time is asked for after it. */
  readonly precision?: keyof typeof textLengths
  readonly label?: string
}

const textLengths = {
  day: 'yyyy-MM-dd'.length,
  minute: 'yyyy-MM-dd HH:mm'.length,
  second: 'yyyy-MM-dd HH:mm:ss'.length,
}
const first = new Date(1900, 0, 1)
const last = new Date(2100, 0, 1)

/** A day, with or without a time on it, that can be chosen and cleared again. */
export function DateField({ value, onChange, precision = 'day', ...box }: Props) {
  const date = savedDate(value) ?? ''

  async function choose(navigator: Navigator) {
    const present = date instanceof Date ? date : new Date(clock.now())
    const day = await chooseDate(navigator, present, first, last)
    if (!day) return
    const time = precision === 'day' ? undefined : await chooseTime(navigator, day, present)
    onChange?.(time ?? day)
  }

  return (
    <PickerBox
      {...box}
      text={date instanceof Date ? dateTimeText(date).slice(0, textLengths[precision]) : date}
      onOpen={choose}
      onClear={() => onChange?.(undefined)}
    />
  )
}

DateField.from = savedDate
