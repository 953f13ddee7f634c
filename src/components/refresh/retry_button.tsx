import { MdRefresh } from 'react-icons/md'
import { settle } from '../../toolkit/settle'
import styles from './refresh.module.css'

interface Props {
  readonly text?: string
  readonly onRetry: () => unknown
}

/** Says that something could not be loaded; a tap tries again. */
export function RetryButton({ text = '加载失败', onRetry }: Props) {
  function retry() {
    settle(document.body) // The button goes, and uncovers what a double tap is not meant for.
    onRetry()
  }
  return (
    <button type="button" className={styles.retry} onClick={retry}>
      {text}
      <MdRefresh size={18} />
    </button>
  )
}
