import { MdCheckCircle, MdRadioButtonUnchecked } from 'react-icons/md'
import styles from './choice_mark.module.css'

interface Props {
  /** What a tap chooses. */
  readonly name: string
  readonly isChosen: boolean
  /** Chosen for good: a tap changes nothing. */
  readonly isFixed?: boolean
  readonly onClick: () => void
}

/** The mark on a row that can be chosen. */
export const ChoiceMark = ({ name, isChosen, isFixed, onClick }: Props) => (
  <button
    type="button"
    className={styles.mark}
    aria-label={`选择${name}`}
    aria-pressed={isChosen}
    disabled={isFixed}
    onClick={onClick}
  >
    {isChosen ? <MdCheckCircle size={24} /> : <MdRadioButtonUnchecked size={24} />}
  </button>
)
