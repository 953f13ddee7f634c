import { cssColor } from '../../common/colors'
import styles from './cards.module.css'

interface Props {
  readonly text: string | null | undefined
  readonly color: string | null | undefined
  readonly background: string | null | undefined
  readonly isFramed?: boolean
}

/** How far a record has come, in the server's colours. */
export function Status({ text, color, background, isFramed }: Props) {
  return (
    <span
      className={isFramed ? `${styles.status} ${styles.framed}` : styles.status}
      style={{ color: cssColor(color, 'inherit'), background: cssColor(background, 'transparent') }}
    >
      {text}
    </span>
  )
}
