import type { ComponentProps, ReactElement, ReactNode } from 'react'
import type { JsonMap } from '../../model/record'
import { type Option, RadioGroup } from '../../toolkit/controls/choice'
import { type Check, mobileNumber, numeric, required } from '../../toolkit/form/checks'
import { type Control, FormField } from '../../toolkit/form/form_field'
import { trimmed } from '../../toolkit/form/form_key'
import { mobileDigits, type TextFilter, ungrouped } from '../../toolkit/form/text_edit'
import { TextField } from '../../toolkit/form/text_field'
import { CommonSelect } from '../common_select/common_select'
import { DateField } from '../date_picker/date_field'
import { DateTimePicker } from '../date_picker/date_time_picker'
import styles from './fields.module.css'

// One function for each kind of field. A form lists them, and gives the values to start from by their names.

interface Rules {
  /** What an empty field is told in place of the usual words; `false` lets it stay empty. */
  readonly missing?: string | false
  readonly checks?: readonly Check[]
  /** In place of what the form has for this name. */
  readonly initial?: unknown
  readonly startsAnew?: boolean
}

type Typing = Pick<ComponentProps<typeof TextField>, 'inputMode' | 'filter' | 'rows' | 'enterKeyHint'>

type Options = readonly Option[]

export const line = (name: string, label: string, maxLength: number, rules: Rules & Typing = {}) => {
  const { missing = `请填写${label}`, checks, initial, startsAnew, ...typing } = rules
  return field(name, <TextField maxLength={maxLength} {...typing} />, { label, missing, checks, initial, startsAnew })
}

export const lines = (name: string, label: string, maxLength: number, rules?: Rules & Typing) =>
  line(name, label, maxLength, { rows: 4, ...rules })

/** A long number that others gave out, such as that of an account. */
export const code = (name: string, label: string, maxLength: number, rules?: Rules) =>
  line(name, label, maxLength, { filter: ungrouped, ...rules })

/** A number may be pasted as other apps write it; letters stay, for the user to see. */
const pastedNumber: TextFilter = (text, previous) => (/\p{L}/u.test(text) ? text : mobileDigits(text, previous))

export const mobile = (name: string) =>
  line(name, '手机号码', 11, {
    inputMode: 'tel',
    filter: pastedNumber,
    checks: [numeric('请输入数字'), mobileNumber('请填写正确的手机号码')],
  })

/** One of some options, chosen in a sheet. */
export const select = (name: string, label: string, options: Options, rules?: Rules) =>
  field(name, <CommonSelect options={options} labelText={label} />, {
    missing: `请选择${label.replace('选择', '')}`,
    ...rules,
  })

/** One of a few options, all of them in view. */
export const radio = (name: string, label: string, options: Options, rules?: Rules) =>
  field(name, <RadioGroup options={options} />, { label, missing: `请选择${label}`, ...rules })

const date =
  (precision: ComponentProps<typeof DateField>['precision']) => (name: string, label: string, rules?: Rules) =>
    field(name, <DateField label={label} precision={precision} />, { missing: `请选择${label}`, ...rules })

export const day = date('day')
export const dayAndTime = date('minute')
export const exactTime = date('second')

/** A day and a time that are never empty, each in a box of its own. */
export const moment = (name: string) => field(name, <Moment />)

const Moment = ({ value, onChange }: Control<Date>) =>
  value && <DateTimePicker dateTime={value} showTime onChanged={(next) => onChange?.(next)} />

/** Something that the form shows and does not send. */
export const printed = (label: string, text: ReactNode) => (
  <p key={label} className={styles.printed}>
    <small>{label}</small>
    <span>{text}</span>
  </p>
)

/** Any other control. */
export function field(
  name: string,
  control: ReactElement<Control<unknown>>,
  { missing = false, checks = [], ...others }: Rules & { readonly label?: string } = {},
) {
  return (
    <FormField
      key={name}
      name={name}
      {...others}
      checks={missing !== false ? [required(missing), ...checks] : checks}
      transform={control.type === TextField ? trimmed : undefined}
    >
      {control}
    </FormField>
  )
}

/** Complains of a text that holds nothing but blanks, which the fields themselves let pass. `labels` go by name. */
export const refuseBlanks = (labels: Readonly<Record<string, string>>) => (values: JsonMap) => {
  const blank = Object.keys(labels).find((name) => values[name] === '')
  return blank && `请填写${labels[blank]}`
}
