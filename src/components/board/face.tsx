import type { ReactNode } from 'react'
import { Spinner } from '../../toolkit/controls/spinner'
import { RetryButton } from '../refresh/retry_button'
import styles from './face.module.css'
import type { Progress } from './loader'

interface Props {
  readonly progress: Progress
  readonly isEmpty: boolean
  readonly onRetry: () => unknown
  readonly children: ReactNode
}

/** A section's content, or why there is none. */
export function Face({ progress, isEmpty, onRetry, children }: Props) {
  if (!isEmpty) return children
  return (
    <div className={styles.face}>
      {progress === 'loading' && <Spinner size={24} />}
      {progress === 'failed' && <RetryButton text="加载失败" onRetry={onRetry} />}
      {progress === 'loaded' && '暂无数据'}
    </div>
  )
}
