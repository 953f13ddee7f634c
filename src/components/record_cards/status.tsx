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
  const ink = cssColor(color, 'inherit')
  return (
    <span
      className={styles.status}
      style={{ color: ink, background: cssColor(background, 'transparent'), borderColor: isFramed ? ink : undefined }}
    >
      {text}
    </span>
  )
}
