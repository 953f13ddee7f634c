import type { FailureProps } from '../framework/view'
import { PageFrame } from './common_detail_edit/page_frame'
import { EmptyWidget } from './refresh/empty_widget'
import { RetryButton } from './refresh/retry_button'

/** Stands in for a screen that cannot be drawn: it can be left, and tried again. */
export const FailedPage = ({ context, onRetry }: FailureProps) => (
  <PageFrame context={context}>
    <EmptyWidget>
      <RetryButton text="没有加载到内容，点击重试" onRetry={onRetry} />
    </EmptyWidget>
  </PageFrame>
)
