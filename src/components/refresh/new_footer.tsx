import { useWatch } from '../../framework/watchable'
import { Spinner } from '../../toolkit/controls/spinner'
import type { RefreshController } from '../../toolkit/refresh_list/refresh_controller'
import styles from './refresh.module.css'
import { RetryButton } from './retry_button'

interface Props {
  readonly controller: RefreshController
  readonly onRetry: () => void
}

/** The end of a list: the next rows are on their way or could not be loaded, or there are no more. */
export function NewFooter({ controller, onRetry }: Props) {
  const { doing, failed, noMore } = useWatch(controller)
  const isLoading = doing === 'load'
  return (
    <div className={styles.footer}>
      {isLoading && <Spinner size={20} />}
      {failed.has('load') ? (
        <RetryButton onRetry={onRetry} />
      ) : (
        <span>{isLoading ? '加载中...' : noMore ? '已加载全部' : '加载完成'}</span>
      )}
    </div>
  )
}
