import { useWatch } from '../../framework/watchable'
import { Spinner } from '../../toolkit/controls/spinner'
import type { RefreshController } from '../../toolkit/refresh_list/refresh_controller'
import styles from './refresh.module.css'
import { RetryButton } from './retry_button'

interface Props {
  readonly controller: RefreshController
  readonly onRetry?: () => void
  readonly extent?: number
  readonly loadingText?: string
  readonly loadedText?: string
  readonly loadFailedText?: string
  readonly noMoreText?: string
  /** Adds a second line, in which "%T" stands for the time of the last load. */
  readonly showInfo?: boolean
  readonly infoText?: string
  readonly textColor?: string
  readonly infoColor?: string
  readonly bgColor?: string
}

/** The end of a list: the next rows are on their way or could not be loaded, or there are no more. */
export function NewFooter({
  controller,
  onRetry,
  extent = 60,
  loadingText = 'Loading...',
  loadedText = 'Load completed',
  loadFailedText = 'Load failed',
  noMoreText = 'No more',
  showInfo = true,
  infoText = 'Updated at %T',
  textColor = 'black',
  infoColor = '#009688',
  bgColor = 'transparent',
}: Props) {
  const { doing, failed, noMore, loadedAt } = useWatch(controller)
  return (
    <div className={styles.footer} style={{ height: extent, color: textColor, background: bgColor }}>
      {doing === 'load' && <Spinner size={20} />}
      <div className={styles.texts}>
        {failed === 'load' ? (
          <RetryButton text={loadFailedText} onRetry={onRetry} />
        ) : (
          <span>{doing === 'load' ? loadingText : noMore ? noMoreText : loadedText}</span>
        )}
        {showInfo && <small style={{ color: infoColor }}>{infoText.replaceAll('%T', clock(loadedAt))}</small>}
      </div>
    </div>
  )
}

const clock = (time: Date) => `${time.getHours()}:${String(time.getMinutes()).padStart(2, '0')}`
