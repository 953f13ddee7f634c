import { cloneElement, type ReactElement, useId, useLayoutEffect, useSyncExternalStore } from 'react'
import type { TextController } from '../../framework/watchable'
import { useForm } from './form'
import styles from './form_field.module.css'
import type { FieldSettings } from './form_key'

/** What a form field hands to its control, whatever kind it is. */
export interface Control<V> {
  readonly value?: V
  readonly onChange?: (value: V) => void
  readonly disabled?: boolean
  readonly id?: string
  readonly 'aria-labelledby'?: string
  readonly 'aria-describedby'?: string
  readonly 'aria-invalid'?: boolean
}

interface Props extends FieldSettings {
  readonly label?: string
  /** Holds the text in place of the form, for a page whose effects read or write it. */
  readonly controller?: TextController
  /** The value belongs to this field, not to its name: one that returns or takes over the name starts anew. */
  readonly startsAnew?: boolean
  /** One control. Its own `onChange` is called as well. */
  readonly children: ReactElement<Control<unknown>>
}

/** Binds a control to the form round it, with its label above and its message below. */
export function FormField({ label, controller, startsAnew, children, ...settings }: Props) {
  const { formKey, initial, disabled } = useForm()
  const ownId = useId()
  const { name = ownId } = settings
  const id = startsAnew ? ownId : name
  const start = startOf(children, controller?.text ?? settings.initial ?? initial?.[name])
  const { value, error } = useSyncExternalStore(formKey.watch, () => formKey.field(id)) ?? { value: start }

  useLayoutEffect(() => formKey.show(id, { ...settings, initial: start }))
  useLayoutEffect(() => () => formKey.hide(id), [formKey, id])
  useLayoutEffect(() => {
    const follow = () => controller && formKey.set(id, controller.text)
    follow()
    return controller?.watch(follow)
  }, [controller, formKey, id])

  const hasError = error !== undefined
  return (
    <div className={styles.field} data-field={id}>
      {label && (
        <label id={`${ownId}label`} className={styles.label} htmlFor={ownId}>
          {label}
        </label>
      )}
      {cloneElement(children, {
        id: ownId,
        value,
        onChange(next: unknown) {
          if (controller) controller.text = next as string
          else formKey.set(id, next)
          children.props.onChange?.(next)
        },
        disabled: disabled || children.props.disabled,
        'aria-labelledby': label && `${ownId}label`,
        'aria-describedby': hasError ? `${ownId}error` : undefined,
        'aria-invalid': hasError,
      })}
      <p id={`${ownId}error`} className={styles.error} role="alert">
        {error}
      </p>
    </div>
  )
}

/** A control may say what it makes of a record's value, or of none, as in `Checkbox.from = (value) => value ?? false`. */
function startOf({ type }: ReactElement, value: unknown): unknown {
  const { from } = type as { from?: (value: unknown) => unknown }
  return from ? from(value) : value
}
