import type { ReactNode } from 'react'
import type { Refusal } from '../../model/refusal'
import { Spinner } from '../../toolkit/controls/spinner'
import styles from './face.module.css'
import { RetryButton } from './retry_button'

/** Whether something has ever come, and if not, why. */
export type Progress = 'loading' | 'loaded' | 'failed'

interface Props {
  readonly progress: Progress
  /** Stands in place of the offer to try again. */
  readonly refusal?: Refusal
  readonly isEmpty: boolean
  readonly onRetry: () => unknown
  readonly children: ReactNode
}

/** What was fetched for a part of a screen, or why there is nothing. */
export function Face({ progress, refusal, isEmpty, onRetry, children }: Props) {
  if (!isEmpty) return children
  return (
    <div className={styles.face}>
      {progress === 'loading' && <Spinner size={24} />}
      {progress === 'failed' && (refusal?.message ?? <RetryButton onRetry={onRetry} />)}
      {progress === 'loaded' && '暂无数据'}
    </div>
  )
}
