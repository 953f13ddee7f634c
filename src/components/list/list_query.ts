import { actions, actionType } from '../../framework/action'
import { reducerOf } from '../../framework/component'
import { type TextController, Watchable } from '../../framework/watchable'
import { listQuery } from '../../model/paged'
import type { JsonMap } from '../../model/record'
import type { ChoiceList, Choices } from './choices'

/** How the header of a list differs from one screen to the next. */
export interface ListSettings {
  /** What the search text is looked for in. */
  readonly searchHint: string
  /** The field that the list is sorted by until the user has chosen; "id" unless given. */
  readonly dataIndex?: string
  readonly sortList: readonly SortOption[]
  /** Left out: as high as the conditions need. */
  readonly filterHeight?: number
}

export interface SortOption {
  readonly label: string
  /** The field to sort by. */
  readonly value: string
}

export interface FilterCondition {
  /** One of some options, a first and a last day, or a way down a tree. */
  readonly type: 'select' | 'date' | 'category'
  readonly title: string
  /** The field of the query that the choice goes into. */
  readonly value: string
  /** The options, or the top of the tree. */
  readonly children?: ChoiceList | Choices
}

type Order = 'desc' | 'asc'

/** What a list is filtered by. */
export interface Filter {
  /** By field of the query. */
  readonly searchParams: JsonMap
  /** By condition, the index of its chosen option. */
  readonly selectIndex: Readonly<Record<string, number>>
}

/** What a list is searched, filtered and sorted by; part of the state of its page. */
export interface ListQueryState extends Filter {
  readonly filterConditions: readonly FilterCondition[]
  /** The search field stands in place of the header's cells. */
  readonly showSearch: boolean
  /** The field that the user has chosen to sort by. */
  readonly sort?: string
  readonly sortIndex: number
  readonly sortOrder: Order
  readonly dropdownMenuController: DropdownMenuController
}

export const emptyQuery = (filterConditions: readonly FilterCondition[]): ListQueryState => ({
  filterConditions,
  showSearch: false,
  searchParams: {},
  selectIndex: {},
  sortIndex: 0,
  sortOrder: 'desc',
  dropdownMenuController: new DropdownMenuController(),
})

/** Which menu of a header is open. */
export class DropdownMenuController extends Watchable {
  /** The menu that was shown last. */
  openIndex = 0
  shown = false

  show(index: number): void {
    this.openIndex = index
    this.shown = true
    this.changed()
  }

  hide(): void {
    this.shown = false
    this.changed()
  }
}

interface Searched {
  readonly searchController: TextController
}

/** The fields of a list request. "sort" goes out a second time, under its own name. */
export const fieldsOf =
  ({ dataIndex }: Pick<ListSettings, 'dataIndex'>) =>
  ({ sort, sortOrder, searchController, searchParams }: ListQueryState & Searched): JsonMap => ({
    ...listQuery(sort ?? dataIndex, sortOrder),
    name: searchController.text,
    ...(sort && { sort }),
    ...searchParams,
  })

/** Whether a filter is in force. The server also gets periods that were offered and not chosen. */
export const isFiltered = ({ searchParams }: ListQueryState): boolean =>
  Object.values(searchParams)
    .flat()
    .some((value) => value != null && value !== '')

export const ListQueryAction = actions('ListQueryAction', {
  changeShowSearch: actionType<boolean>(),
  changeFilter: actionType<Filter>(),
  /** Fetches the choices that are still missing. */
  loadChoices: actionType(),
  clearFilter: actionType(),
  changeSort: actionType<{ readonly index: number; readonly value: string }>(),
})

export const reduceQuery = reducerOf<ListQueryState>((on, put) => {
  on(ListQueryAction.changeShowSearch, put('showSearch'))
  // The server gets the periods that were offered, chosen or not.
  on(ListQueryAction.changeFilter, ({ filterConditions }, { searchParams, selectIndex }) => {
    const periods = filterConditions.filter(({ type }) => type === 'date').map(({ value }) => [value, [null, null]])
    return { searchParams: { ...Object.fromEntries(periods), ...searchParams }, selectIndex }
  })
  // This forgets the sort field too; the sort menu keeps its mark and the order.
  on(ListQueryAction.clearFilter, () => ({ searchParams: {}, selectIndex: {}, sort: undefined }))
  // A tap on the option in force turns the order round.
  on(ListQueryAction.changeSort, ({ sortIndex, sortOrder }, { index, value }) => ({
    sort: value,
    sortIndex: index,
    sortOrder: (index === sortIndex && sortOrder === 'desc' ? 'asc' : 'desc') as Order,
  }))
})
