import type { Navigator, Opened } from '../../framework/navigator'
import type { Option } from '../../toolkit/controls/choice'
import type { Control } from '../../toolkit/form/form_field'
import { PickerBox } from '../../toolkit/picker/picker_box'
import { Popup } from '../../toolkit/popup'
import styles from './common_select.module.css'

interface Props<V> extends Control<V> {
  readonly options: readonly Option<V>[]
  readonly labelText?: string
  /** Shown while nothing is selected. */
  readonly hintText?: string
}

/** One of some options, chosen in a sheet. A stored value may be the text of an option's number. */
export function CommonSelect<V>({ options, value, onChange, labelText, hintText, ...box }: Props<V>) {
  const selected = options.findIndex((option) => String(option.value) === String(value))
  return (
    <PickerBox
      {...box}
      label={labelText}
      hint={hintText}
      text={options[selected]?.label ?? ''}
      onOpen={async (navigator) => {
        const index = await chooseOption(navigator, labelText ?? hintText, options, selected)
        if (index !== undefined) onChange?.(options[index].value)
      }}
    />
  )
}

/** Lets the user choose in a sheet. Gives the index of the option, nothing when the user went back. */
export const chooseOption = (
  navigator: Navigator,
  label: string | undefined,
  options: readonly Option[],
  selected?: number,
): Promise<number | undefined> =>
  navigator.show<number>((entry) => <OptionSheet entry={entry} label={label} options={options} selected={selected} />)
    .result

interface SheetProps {
  readonly entry: Opened<number>
  readonly label?: string
  readonly options: readonly Option[]
  readonly selected?: number
}

const OptionSheet = ({ entry, label, options, selected }: SheetProps) => (
  <Popup entry={entry} label={label} place="bottom">
    <div className={styles.options}>
      {options.length === 0 && <p>暂无数据</p>}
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
