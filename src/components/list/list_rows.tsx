import { useWatch } from '../../framework/watchable'
import type { RowState } from '../../toolkit/refresh_list/blocks'
import { RefreshList, type RefreshListProps } from '../../toolkit/refresh_list/refresh_list'
import { EmptyWidget } from '../refresh/empty_widget'
import { ListFirstRefresh } from '../refresh/list_first_refresh'
import { NewFooter } from '../refresh/new_footer'
import { RetryButton } from '../refresh/retry_button'
import styles from './list.module.css'

/** The list of every screen, with its four faces: loading, empty, failed, full. */
export function ListRows<R extends RowState>(props: Omit<RefreshListProps<R>, 'footer'>) {
  const { controller, rows, header, onRefresh, onLoadMore, onStand } = props
  const { failed, isAnswered } = useWatch(controller)
  const hasFailed = failed.has('refresh')
  const retry = <RetryButton onRetry={hasFailed ? onRefresh : onStand} />
  const footer = <NewFooter controller={controller} onRetry={onLoadMore} />

  function faceWithoutRows() {
    if (hasFailed) return <EmptyWidget>{retry}</EmptyWidget>
    if (!isAnswered) return <ListFirstRefresh />
    return (
      <>
        <EmptyWidget />
        {footer}
      </>
    )
  }

  const hasRows = rows.length > 0
  return (
    <RefreshList
      {...props}
      header={
        <>
          {header}
          {hasRows && (hasFailed || failed.has('renewal')) && (
            <div className={styles.notice} data-refresh={hasFailed}>
              {retry}
            </div>
          )}
        </>
      }
      footer={hasRows ? footer : faceWithoutRows()}
    />
  )
}
