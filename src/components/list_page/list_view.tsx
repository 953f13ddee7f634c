import type { ReactNode } from 'react'
import type { Component, ViewProps } from '../../framework/component'
import type { RowState } from '../../toolkit/refresh_list/blocks'
import { PageFrame } from '../common_detail_edit/page_frame'
import { PagedList } from '../refresh/paged_list'
import { ListHeader } from '../search/list_header'
import { ListPageAction, type ListPageSettings, type ListPageState } from './list_page'

interface Props<T, R> extends ViewProps<ListPageState<T>> {
  readonly settings: ListPageSettings<T>
  readonly row: Component<R>
  readonly rowOf: (item: T) => R
  /** What always stands below the list, such as a button that adds to it. */
  readonly bottom?: ReactNode
}

/** The view of a list screen. */
export function ListView<T, R extends RowState>(props: Props<T, R>) {
  const { settings, state, dispatch, context, row, rowOf, bottom } = props
  const { controller, lists, options } = state
  const filterConditions = () => (options ? settings.filterConditions(options) : [])
  return (
    <PageFrame context={context} title={settings.title} bottom={bottom}>
      <ListHeader
        settings={{ ...settings, filterConditions }}
        state={state}
        dispatch={dispatch}
        onSearch={() => controller.callRefresh()}
      >
        <PagedList
          controller={controller}
          rows={lists.map(rowOf)}
          row={row}
          onRefresh={() => dispatch(settings.refresh())}
          onLoadMore={() => dispatch(ListPageAction.loadMore())}
        />
      </ListHeader>
    </PageFrame>
  )
}
