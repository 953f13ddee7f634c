import { dateText, parseDate } from '../../common/dates'
import type { Navigator } from '../../framework/navigator'
import type { Control } from '../../toolkit/form/form_field'
import { chooseDate } from './choose_date'
import { PickerBox } from './picker_box'

interface Props extends Omit<Control<Date | undefined>, 'value'> {
  /** A record from the server holds a text. */
  readonly value?: Date | string | null
  readonly label?: string
  readonly hintText?: string
}

const first = new Date(1900, 0, 1)
const last = new Date(2100, 11, 31)

/** A day that can be chosen and cleared again. */
export function DateField({ value, onChange, hintText, ...box }: Props) {
  const date = value instanceof Date ? value : parseDate(value)

  async function choose(navigator: Navigator) {
    const day = await chooseDate(navigator, date ?? new Date(), first, last)
    if (day) onChange?.(day)
  }

  return (
    <PickerBox
      {...box}
      hint={hintText}
      text={date ? dateText(date) : ''}
      onOpen={choose}
      onClear={() => onChange?.(undefined)}
    />
  )
}
