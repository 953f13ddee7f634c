import type { ReactNode } from 'react'
import type { Component, ViewProps } from '../../framework/component'
import type { RowState } from '../../toolkit/refresh_list/blocks'
import { PageFrame } from '../common_detail_edit/page_frame'
import { PagedList } from '../refresh/paged_list'
import { ListHeader } from '../search/list_header'
import { ListPageAction, type ListPageSettings, type ListPageState, type SearchSettings } from './list_page'

interface RowsProps<T, R> extends Omit<ViewProps<ListPageState<T>>, 'context'> {
  readonly settings: Pick<SearchSettings<T>, 'refresh'>
  readonly row: Component<R>
  /** The place in the list tells rows apart that have no identifier. */
  readonly rowOf: (item: T, index: number) => R
}

interface Props<T, R> extends RowsProps<T, R>, ViewProps<ListPageState<T>> {
  readonly settings: ListPageSettings<T>
  /** What always stands below the list, such as a button that adds to it. */
  readonly bottom?: ReactNode
}

/** The view of a list that can be searched, filtered and sorted. */
export function ListView<T, R extends RowState>({ bottom, ...props }: Props<T, R>) {
  const { settings, state, dispatch, context } = props
  const { controller, options } = state
  const filterConditions = () => (options ? settings.filterConditions(options) : [])
  return (
    <PageFrame context={context} title={settings.title} bottom={bottom}>
      <ListHeader
        settings={{ ...settings, filterConditions }}
        state={state}
        dispatch={dispatch}
        onSearch={() => controller.callRefresh()}
      >
        <ListRows {...props} />
      </ListHeader>
    </PageFrame>
  )
}

/** The rows alone, for a screen with a frame of its own. */
export const ListRows = <T, R extends RowState>({ settings, state, dispatch, row, rowOf }: RowsProps<T, R>) => (
  <PagedList
    controller={state.controller}
    rows={state.lists.map(rowOf)}
    row={row}
    onRefresh={() => dispatch(settings.refresh())}
    onLoadMore={() => dispatch(ListPageAction.loadMore())}
  />
)
