import { MdRefresh } from 'react-icons/md'
import styles from './refresh.module.css'

interface Props {
  readonly text: string
  readonly onRetry?: () => void
}

/** Says that rows could not be loaded; a tap tries again. */
export const RetryButton = ({ text, onRetry }: Props) => (
  <button type="button" className={styles.retry} onClick={onRetry}>
    {text}
    <MdRefresh size={18} />
  </button>
)
