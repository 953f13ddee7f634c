import { MdArrowDropDown, MdClose } from 'react-icons/md'
import type { Navigator } from '../../framework/navigator'
import { useNavigator } from '../../framework/view'
import type { Control } from '../form/form_field'
import styles from './picker_box.module.css'

interface Props extends Omit<Control<unknown>, 'value' | 'onChange'> {
  /** Stands small above the choice; while nothing is chosen and there is no hint, in its place. */
  readonly label?: string
  readonly hint?: string
  /** What a screen reader says before the choice where no label does. */
  readonly spokenLabel?: string
  /** Names the choice; the empty text while there is none. */
  readonly text: string
  readonly onOpen: (navigator: Navigator) => void
  readonly onClear?: () => void
}

/** Shows what is chosen, and opens a sheet for another choice. */
export function PickerBox(props: Props) {
  const { label, hint = label, spokenLabel, text, onOpen, onClear, id, disabled, ...aria } = props
  const navigator = useNavigator()
  const labelledBy = aria['aria-labelledby']
  const shown = text || hint
  return (
    <div className={styles.box} data-invalid={aria['aria-invalid']} data-labelled={label !== undefined}>
      <button
        type="button"
        className={styles.open}
        id={id}
        disabled={disabled}
        aria-haspopup="dialog"
        aria-label={spokenLabel && `${spokenLabel} ${text}`}
        aria-labelledby={labelledBy && `${labelledBy} ${id}`}
        aria-describedby={aria['aria-describedby']}
        onClick={() => onOpen(navigator)}
      >
        <span>
          {label && label !== shown && <small>{label}</small>}
          <b data-empty={!text}>{shown}</b>
        </span>
        <MdArrowDropDown size={24} />
      </button>
      {onClear && text && !disabled && (
        <button type="button" className={styles.clear} aria-label="清除" onClick={onClear}>
          <MdClose size={20} />
        </button>
      )}
    </div>
  )
}
