import type { ReactNode } from 'react'
import { MdArrowDropDown, MdClose } from 'react-icons/md'
import { component } from '../../framework/component'
import type { Navigator } from '../../framework/navigator'
import { Row } from '../../framework/view'
import type { Control } from '../../toolkit/form/form_field'
import styles from './picker_box.module.css'

interface Props extends Omit<Control<unknown>, 'value' | 'onChange'> {
  /** Stands small above the choice; while nothing is chosen and there is no hint, in its place. */
  readonly label?: string
  readonly hint?: string
  /** Names the choice; the empty text while there is none. */
  readonly text: string
  readonly onOpen: (navigator: Navigator) => void
  readonly onClear?: () => void
}

/** Shows what is chosen, and opens a sheet for another choice. */
// A row knows the screen that it stands on, and so the way to the screen's sheets.
export const PickerBox = (props: Props): ReactNode => <Row component={box} state={props} />

const box = component<Props>({
  buildView({ state, context }) {
    const { label, hint = label, text, onOpen, onClear, id, disabled } = state
    const labelledBy = state['aria-labelledby']
    const shown = text || hint
    return (
      <div className={styles.box} data-invalid={state['aria-invalid']} data-labelled={label !== undefined}>
        <button
          type="button"
          className={styles.open}
          id={id}
          disabled={disabled}
          aria-haspopup="dialog"
          aria-labelledby={labelledBy && `${labelledBy} ${id}`}
          aria-describedby={state['aria-describedby']}
          onClick={() => onOpen(context.navigator)}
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
  },
})
