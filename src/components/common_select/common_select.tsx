import type { Opened } from '../../framework/navigator'
import type { Control } from '../../toolkit/form/form_field'
import { Popup } from '../../toolkit/popup'
import { PickerBox } from '../date_picker/picker_box'
import styles from './common_select.module.css'

interface Option<V> {
  readonly value: V
  readonly label: string
}

interface Props<V> extends Control<V> {
  readonly options: readonly Option<V>[]
  readonly labelText?: string
  /** Shown while nothing is selected. */
  readonly hintText?: string
}

/** One of some options, chosen in a sheet. */
export function CommonSelect<V>({ options, value, onChange, labelText, hintText, ...box }: Props<V>) {
  const selected = options.findIndex((option) => option.value === value)
  return (
    <PickerBox
      {...box}
      label={labelText}
      hint={hintText}
      text={options[selected]?.label ?? ''}
      onOpen={async (navigator) => {
        const index = await navigator.show<number>((entry) => (
          <OptionSheet entry={entry} label={labelText ?? hintText} options={options} selected={selected} />
        )).result
        if (index !== undefined) onChange?.(options[index].value)
      }}
    />
  )
}

interface SheetProps {
  readonly entry: Opened<number>
  readonly label?: string
  readonly options: readonly { readonly label: string }[]
  readonly selected: number
}

const OptionSheet = ({ entry, label, options, selected }: SheetProps) => (
  <Popup entry={entry} label={label} place="bottom">
    <div className={styles.options}>
      {options.map((option, index) => (
        <button
          key={index}
          type="button"
          aria-pressed={index === selected}
          ref={index === selected ? reveal : undefined}
          onClick={() => entry.close(index)}
        >
          {option.label}
        </button>
      ))}
    </div>
  </Popup>
)

const reveal = (option: HTMLElement | null) => option?.scrollIntoView({ block: 'center' })
