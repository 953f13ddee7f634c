import {
  emptyQuery,
  type FilterCondition,
  fieldsOf,
  type ListQueryState,
  type ListSettings,
  withListQuery,
} from '../../common/list_query'
import { emptyList, type ListState, pagedList } from '../../common/paged_list'
import { type ActionType, actions, actionType, Lifecycle } from '../../framework/action'
import { type Context, type Effects, effectOf, type Page, type Reducer, reducerOf } from '../../framework/component'
import { type GlobalState, GlobalStore, initialGlobalState } from '../../global_store/store'
import { type PagedAnswer, withPage } from '../../model/paged'
import type { JsonMap } from '../../model/record'
import { Loader } from '../waiting_panel/loader'

/** What tells one searchable list from another. */
export interface SearchSettings<T> extends Pick<ListSettings, 'searchHint' | 'dataIndex'> {
  readonly title: string
  readonly request: (context: Context, fields: JsonMap) => Promise<PagedAnswer<T>>
  /** Loads the list anew. Other screens broadcast it when they have changed what the list shows. */
  readonly refresh: ActionType
  /** Fetch the choices that the filter offers. */
  readonly options?: Readonly<Record<string, (context: Context) => Promise<Options | undefined>>>
}

/** The same for a list that can be filtered and sorted too. */
export interface ListPageSettings<T>
  extends SearchSettings<T>,
    Pick<ListSettings, 'searchHint' | 'sortList' | 'filterHeight'> {
  /** The filter, once there are answers about its choices. */
  readonly filterConditions: (options: OptionLists) => readonly FilterCondition[]
}

/** Each with "label" and "value". */
type Options = readonly JsonMap[]
type OptionLists = Readonly<Record<string, Options>>

export interface ListPageState<T> extends GlobalState, ListQueryState, ListState<T> {
  readonly options: OptionLists | undefined
  readonly optionLoader: Loader
}

export const initListPage = <T>(): ListPageState<T> => ({
  ...initialGlobalState,
  ...emptyQuery(),
  ...emptyList<T>(),
  options: undefined,
  optionLoader: new Loader(),
})

export const ListPageAction = actions('ListPageAction', {
  loadMore: actionType(),
  changeData: actionType<PagedAnswer<unknown>>(),
  /** Fetches the choices that are still missing. */
  getOptions: actionType(),
  changeOptions: actionType<OptionLists>(),
})

/** All that a list without a header needs. */
type Source<T> = Omit<SearchSettings<T>, 'title' | 'searchHint'>
type Parts<S> = Pick<Page<S>, 'initState'> & NoInfer<Omit<Page<S>, 'initState' | 'shares'>>

/** A page that shows a list. `parts` hold what only this one does; their effects stand in place of the common ones. */
export const listPage = <T, S extends ListPageState<T>>(settings: Source<T>, parts: Parts<S>): Page<S> => ({
  ...parts,
  shares: [GlobalStore.store],
  buildEffect: new Map([...listEffects(settings), ...(parts.buildEffect ?? [])]) as Effects<S>,
  buildReducer: withListQuery(withRows(parts.buildReducer)),
})

const listEffects = <T>(settings: Source<T>) =>
  effectOf<ListPageState<T>>((on) => {
    const { _onRefreshList, _onGetList } = pagedList<ListPageState<T>, T>({
      stateOf: (state) => state,
      fieldsOf: fieldsOf(settings),
      request: settings.request,
      changeData: ListPageAction.changeData,
    })
    on(settings.refresh, _onRefreshList)
    on(ListPageAction.loadMore, _onGetList)

    const getOptions = optionsGetter(settings.options ?? {})
    on(ListPageAction.getOptions, getOptions)
    on(Lifecycle.uncovered, getOptions)
    on(Lifecycle.init, async (context) => {
      // A tap that opens the filter is another chance for what could not be fetched.
      const menus = context.state.dropdownMenuController
      menus.watch(() => menus.shown && getOptions(context))
      // The rows come first: they are asked for before the screen is drawn.
      await context.dispatch(settings.refresh())
      return getOptions(context)
    })
  })

const optionsGetter = (getters: NonNullable<SearchSettings<unknown>['options']>) =>
  function getOptions(context: Context<ListPageState<unknown>>) {
    const { options, optionLoader } = context.state
    const missing = Object.entries(getters).filter(([name]) => !options?.[name]?.length)
    if (missing.length === 0) return
    return optionLoader.run(async () => {
      const found = await Promise.all(missing.map(async ([name, get]) => [name, (await get(context)) ?? []]))
      void context.dispatch(ListPageAction.changeOptions({ ...options, ...Object.fromEntries(found) }))
    })
  }

const reduceRows = reducerOf<ListPageState<unknown>>((on, put) => {
  on(ListPageAction.changeData, withPage)
  on(ListPageAction.changeOptions, put('options'))
})

const withRows =
  <S extends ListPageState<unknown>>(reducer: Reducer<S> = (state) => state): Reducer<S> =>
  (state, action) =>
    reducer(reduceRows(state, action) as S, action)
