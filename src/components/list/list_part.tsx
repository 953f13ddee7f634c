import type { ComponentType, ReactNode } from 'react'
import { type ActionType, actions, actionType, Lifecycle } from '../../framework/action'
import { type Component, type Context, effectOf, reducerOf, type ViewProps } from '../../framework/component'
import type { Arguments } from '../../framework/navigator'
import { idOf, listQuery, type PagedState } from '../../model/paged'
import type { JsonMap } from '../../model/record'
import type { RowState } from '../../toolkit/refresh_list/blocks'
import { TopCommonSearch } from '../top_common_search/top_common_search'
import styles from './list.module.css'
import { ListRows } from './list_rows'
import { emptyList, type ListRequest, type ListState, paging } from './paging'

/** What the card of a row gets. */
export interface CardProps<T> {
  readonly item: T
  readonly isTicked: boolean
  /** What a tap on the card does. */
  readonly open: () => void
  readonly context: Context
}

interface Search {
  readonly hint: string
  /** The field of the request that the text goes into, without blanks at its ends. */
  readonly field: string
}

export interface ListOptions<T, S> {
  readonly request: ListRequest<T>
  /** All that the request sends but the page and the search text. Left out: the newest first. */
  readonly fields?: (state: S) => JsonMap
  readonly search?: Search
  readonly card: ComponentType<CardProps<NoInfer<T>>>
  /** When it gives true, the rows are brought up to date. */
  readonly open?: (context: Context, item: NoInfer<T>) => unknown
  /** Brings the rows up to date where they stand; named only where other screens broadcast it. */
  readonly refresh?: ActionType
  /** Stands above the rows and scrolls with them. */
  readonly header?: (state: S) => ReactNode
  /** Stands around the rows and their search field. */
  readonly frame?: (rows: ReactNode, props: ViewProps<S>) => ReactNode
}

interface PartOptions<T, A> extends ListOptions<T, ListState<T> & A> {
  /** What the list must know beside its rows and the identifier that its page was opened with. */
  readonly init?: (args: Arguments) => A
  /** Asks for the first page each time the list shows, not only when it is empty. */
  readonly loads?: 'shown'
}

/** A list that is a part of a page, such as a tab: it belongs into a slot. A page can hold several. */
export function listPart<T, A extends object = object>(name: string, options: PartOptions<T, A>) {
  type State = ListState<T> & A
  type Row = RowState & Pick<CardProps<T>, 'item' | 'isTicked'>
  const { request, search, card: Card, open, loads } = options
  const { init = () => ({}) as A, fields, frame = (rows) => rows } = options
  const own = actions(name, {
    refresh: actionType(),
    toTop: actionType(),
    loadMore: actionType(),
    changeData: actionType<PagedState<T>>(),
    stand: actionType(),
    open: actionType<{ readonly item: T }>(),
  })
  const { refresh = own.refresh } = options
  const list = paging<State, T>({ request, fields: withSearchText(search, fields), changeData: own.changeData })

  const row: Component<Row> = {
    buildView: ({ state: { item, isTicked }, context }) => (
      <Card item={item} isTicked={isTicked} open={() => context.dispatch(own.open({ item }))} context={context} />
    ),
  }

  const component: Required<Omit<Component<State>, 'slots'>> = {
    buildEffect: effectOf((on) => {
      on(refresh, list.renew)
      on(own.toTop, list.refresh)
      on(own.loadMore, list.loadMore)
      on(own.open, async (context, { item }) => {
        if ((await open?.(context, item)) === true) return list.renew(context)
      })
      // The rows are asked for before the list is drawn.
      on(Lifecycle.changedDependencies, (context) => {
        const { lists, controller } = context.state
        if (loads === 'shown' || (lists.length === 0 && !controller.doing)) return list.refresh(context)
        return list.renewOutdated(context)
      })
      on(Lifecycle.uncovered, list.renewOutdated)
      // To search again would take the list from under the finger.
      on(own.stand, (context) => !context.state.controller.failed.has('refresh') && list.renewOutdated(context))
    }),
    buildReducer: reducerOf<ListState<T>>((on) => on(own.changeData, (_, pages) => pages)),
    buildView(props) {
      const { state, dispatch } = props
      const rows = (
        <ListRows
          controller={state.controller}
          header={options.header?.(state)}
          rows={state.lists.map((item, index) => ({
            key: idOf(item) || `#${index}`,
            item,
            isTicked: state.ticked.some((row) => idOf(row) === idOf(item)),
          }))}
          row={row}
          onRefresh={() => dispatch(own.toTop())}
          onLoadMore={() => dispatch(own.loadMore())}
          onStand={() => dispatch(own.stand())}
        />
      )
      return frame(search ? <Searched search={search} state={state} rows={rows} /> : rows, props)
    },
  }

  return {
    refresh,
    initState: (args: Arguments): State => ({ ...emptyList<T>(args.id), ...init(args) }),
    component,
  }
}

export const withSearchText =
  <S extends Pick<ListState<unknown>, 'searchController'>>(
    search: Search | undefined,
    fields: (state: S) => JsonMap = () => listQuery(),
  ): ((state: S) => JsonMap) =>
  (state) => ({ ...fields(state), ...(search && { [search.field]: state.searchController.text.trim() }) })

interface SearchProps {
  readonly search: Search
  readonly isOnWhite?: boolean
  readonly state: Pick<ListState<unknown>, 'controller' | 'searchController'>
}

/** Searching is loading anew, by what the field holds then. */
export const SearchField = ({ search, state, isOnWhite }: SearchProps) => (
  <TopCommonSearch
    searchHint={search.hint}
    controller={state.searchController}
    isOnWhite={isOnWhite}
    onSearch={() => state.controller.callRefresh()}
  />
)

/** The search field stands still above the rows. */
const Searched = ({ rows, ...search }: SearchProps & { readonly rows: ReactNode }) => (
  <div className={styles.searched}>
    <div>
      <SearchField {...search} isOnWhite />
    </div>
    {rows}
  </div>
)
