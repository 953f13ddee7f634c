import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { useWatch } from '../../framework/watchable'
import { settle } from '../../toolkit/settle'
import { Picture } from '../pictures/picture'
import { ListFirstRefresh } from '../refresh/list_first_refresh'
import { RetryButton } from '../refresh/retry_button'
import type { Loader } from './loader'
import styles from './waiting_panel.module.css'

interface Props {
  readonly loader: Loader
  /** Runs the loader again. */
  readonly onRetry: () => void
}

/**
 * Fills a screen until it has what it needs. What stayed away is asked for at a tap and whenever the panel is seen; what
 * the server refuses is not asked for again.
 */
export function WaitingPanel({ loader, onRetry }: Props) {
  const { isBusy, refusal } = useWatch(loader)
  const box = useRef<HTMLDivElement>(null)
  const retry = useEffectEvent(() => !refusal && onRetry())

  useEffect(() => {
    let hasAppeared = false // The screen itself asks when it opens.
    const observer = new IntersectionObserver(([{ isIntersecting }]) => {
      if (isIntersecting && hasAppeared) retry()
      hasAppeared = true
    })
    observer.observe(box.current!)
    return () => observer.disconnect()
  }, [])

  // The next tap of an impatient thumb is meant for the offer to try again, not for what comes in its place.
  const hasFailed = useRef(false)
  useLayoutEffect(() => {
    const screen = box.current!.closest('main')!
    hasFailed.current ||= !isBusy
    return () => void (hasFailed.current && settle(screen))
  }, [isBusy])

  return (
    <div className={styles.panel} ref={box}>
      {isBusy ? (
        <ListFirstRefresh />
      ) : (
        <div className={styles.nothing}>
          <Picture name="assets/images/no.png" size={160} />
          {refusal ? <p>{refusal.message}</p> : <RetryButton text="没有加载到内容，点击重试" onRetry={onRetry} />}
        </div>
      )}
    </div>
  )
}
