import { MdRefresh } from 'react-icons/md'
import styles from './refresh.module.css'

interface Props {
  readonly text?: string
  readonly onRetry: () => unknown
}

/** Says that something could not be loaded; a tap tries again. */
export const RetryButton = ({ text = '加载失败', onRetry }: Props) => (
  <button type="button" className={styles.retry} onClick={onRetry}>
    {text}
    <MdRefresh size={18} />
  </button>
)
