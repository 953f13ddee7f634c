import { useState } from 'react'
import { MdAdd, MdRemove } from 'react-icons/md'
import type { Control } from '../../toolkit/form/form_field'
import { digitsOnly, type TextFilter } from '../../toolkit/form/text_edit'
import { TextField } from '../../toolkit/form/text_field'
import styles from './zu_stepper.module.css'

interface Props extends Control<number | undefined> {
  readonly max?: number
  readonly step?: number
  /** What an emptied box stands for. */
  readonly emptyValue?: number
}

/** A whole number, changed by taps or typed. A typed one may lie beyond the limits: its owner checks it. */
export function ZuStepper(props: Props) {
  const { value, onChange, max = 99_999_999, step = 1, emptyValue, disabled, ...native } = props
  const [typed, setTyped] = useState(() => String(value ?? ''))
  const numberOf = (text: string) => (text ? Number(text) : emptyValue)
  const text = numberOf(typed) === value ? typed : String(value ?? '')
  const number = Number(text)

  function change(next: string) {
    setTyped(next)
    onChange?.(numberOf(next))
  }

  return (
    <div className={styles.stepper}>
      <button
        type="button"
        aria-label="减少"
        disabled={disabled || number < step}
        onClick={() => change(String(number - step))}
      >
        <MdRemove size={18} />
      </button>
      <TextField
        aria-label="数量"
        {...native}
        value={text}
        onChange={change}
        disabled={disabled}
        placeholder="0"
        inputMode="numeric"
        enterKeyHint="done"
        filter={NumFormatter}
        maxLength={8}
      />
      <button
        type="button"
        aria-label="增加"
        disabled={disabled || number + step > max}
        onClick={() => change(String(number + step))}
      >
        <MdAdd size={18} />
      </button>
    </div>
  )
}

/** Digits without leading zeros. */
const NumFormatter: TextFilter = (text, previous) => digitsOnly(text, previous).replace(/^0+(?=\d)/, '')
