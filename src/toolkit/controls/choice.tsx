import { type ReactNode, useId } from 'react'
import type { Control } from '../form/form_field'
import styles from './choice.module.css'
import { listIn } from './list_in'

export interface Option<V = unknown> {
  readonly value: V
  readonly label: string
}

interface RowProps extends Control<boolean> {
  readonly type?: 'checkbox' | 'radio'
  /** Radio rows of one name let go of each other. */
  readonly name?: string
  readonly children?: ReactNode
  readonly 'aria-label'?: string
}

/** Some servers keep yes and no as texts or numbers. */
const isOn = (value: unknown) => ['true', '1'].includes(String(value))

/** A row with a box or a dot; a tap anywhere on it counts. */
function Row({ type = 'checkbox', value, onChange, children, ...native }: RowProps) {
  return (
    <label className={styles.row}>
      <input {...native} type={type} checked={isOn(value)} onChange={(event) => onChange?.(event.target.checked)} />
      {children && <span>{children}</span>}
    </label>
  )
}

export const Checkbox = (props: Omit<RowProps, 'type' | 'name'>) => <Row {...props} />
Checkbox.from = (value: unknown) => value ?? false

interface GroupProps<V, T> extends Control<V> {
  readonly options: readonly Option<T>[]
}

// A stored value may be the text of an option's number.
const isSame = (one: unknown, other: unknown) => String(one) === String(other)

export function RadioGroup<T>({ options, value, onChange, disabled, ...native }: GroupProps<T, T>) {
  const name = useId()
  return (
    <div {...native} className={styles.group} role="radiogroup">
      {options.map((option, index) => (
        <Row
          key={index}
          type="radio"
          name={name}
          disabled={disabled}
          value={isSame(option.value, value)}
          onChange={() => onChange?.(option.value)}
        >
          {option.label}
        </Row>
      ))}
    </div>
  )
}

/** Its value lists the ticked options in their own order. */
export function CheckboxGroup<T>({ options, value, onChange, disabled, ...native }: GroupProps<readonly T[], T>) {
  const ticked = listIn(value)
  const isTicked = (option: Option<T>) => ticked.some((each) => isSame(each, option.value))
  const toggle = (option: Option<T>) => {
    const isIn = (each: Option<T>) => isTicked(each) !== (each === option)
    onChange?.(options.filter(isIn).map((each) => each.value))
  }
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset takes its name from a legend, which a form field draws itself
    <div {...native} className={styles.group} role="group">
      {options.map((option, index) => (
        <Row key={index} disabled={disabled} value={isTicked(option)} onChange={() => toggle(option)}>
          {option.label}
        </Row>
      ))}
    </div>
  )
}
CheckboxGroup.from = (value: unknown) => value ?? []
