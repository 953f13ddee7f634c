import type { ReactNode } from 'react'
import { type Permission, useMay } from '../../common/permission'
import { Lifecycle } from '../../framework/action'
import { type Context, effectOf, joinEffects, type Page, page, type ViewProps } from '../../framework/component'
import type { Arguments } from '../../framework/navigator'
import { Button } from '../../toolkit/controls/button'
import { PageFrame } from '../common_detail_edit/page_frame'
import { ListHeader } from '../search/list_header'
import { Choices, type GetChoices } from './choices'
import { type ListOptions, listPart, SearchField, withSearchText } from './list_part'
import {
  emptyQuery,
  type Filter,
  type FilterCondition,
  fieldsOf,
  ListQueryAction,
  type ListQueryState,
  type ListSettings,
  reduceQuery,
} from './list_query'
import type { ListState } from './paging'
import { showAdded } from './show_added'
import { reduceTicks, TickAction, type Ticks, tickEffects } from './ticks'

interface Condition extends Omit<FilterCondition, 'children'> {
  readonly children?: FilterCondition['children'] | GetChoices
}

/** What a list is searched for, sorted by and filtered by. */
export interface Header extends ListSettings {
  readonly filterConditions: readonly Condition[]
}

interface NoHeader {
  readonly sortList?: undefined
}

type ListPageState<T> = ListState<T> & ListQueryState

interface Own<T> extends ListOptions<T, ListPageState<T>> {
  readonly title: string
  /** The filter that the list opens with. */
  readonly preset?: (args: Arguments) => Partial<Filter>
  /** The button below the list. */
  readonly add?: {
    readonly text: string
    readonly permission: Permission
    /** Gives true when something was added. */
    readonly open: (context: Context) => Promise<unknown>
  }
  readonly ticks?: Ticks
}

type ListPageOptions<T> = Own<T> & (Header | NoHeader)

/** A page that shows a list. One that can be sorted has a header; the search field of every other stands in the bar. */
export function listPage<T>(name: string, options: ListPageOptions<T>): Page<ListPageState<T>> {
  const { request, ticks, search, fields } = options
  const header = options.sortList && options

  const { initState, component } = listPart<T, ListQueryState>(name, {
    ...options,
    search: undefined,
    init: (args) => ({ ...emptyQuery(conditionsOf(header)), ...options.preset?.(args) }),
    fields: header ? fieldsOf(header) : withSearchText(search, fields),
    frame: options.frame ?? ((rows, props) => <Frame {...props} options={options} rows={rows} />),
  })

  return page<ListPageState<T>>({
    initState,
    buildView: component.buildView,
    buildEffect: joinEffects(component.buildEffect, choiceEffects, ticks ? tickEffects(ticks, request) : new Map()),
    buildReducer: (state, action) => reduceTicks(reduceQuery(component.buildReducer(state, action), action), action),
  })
}

/** Conditions that offer the same choices fetch them once. */
function conditionsOf(header?: Header): readonly FilterCondition[] {
  const conditions = header?.filterConditions ?? []
  const getters = new Set(conditions.map(({ children }) => children).filter((each) => typeof each === 'function'))
  const fetched = new Map([...getters].map((get) => [get, new Choices(get)]))
  return conditions.map(({ children, ...condition }) => ({
    ...condition,
    children: typeof children === 'function' ? fetched.get(children) : children,
  }))
}

const choiceEffects = effectOf<ListQueryState & ListState<unknown>>((on) => {
  function loadChoices(context: Context<ListQueryState>) {
    const choices = context.state.filterConditions.map(({ children }) => children)
    return Promise.all(choices.map((each) => each instanceof Choices && each.load(context)))
  }
  on(ListQueryAction.loadChoices, loadChoices)
  on(Lifecycle.uncovered, loadChoices)
  on(Lifecycle.init, ({ state, dispatch }) => {
    // The rows come first. A tap that opens the filter is another chance for what could not be fetched.
    const { controller, dropdownMenuController: menu } = state
    const end = controller.watch(() => {
      if (controller.doing) return
      end()
      void dispatch(ListQueryAction.loadChoices())
    })
    menu.watch(() => menu.shown && dispatch(ListQueryAction.loadChoices()))
  })
})

interface FrameProps<T> extends ViewProps<ListPageState<T>> {
  readonly options: ListPageOptions<T>
  readonly rows: ReactNode
}

function Frame<T>({ options, rows, state, dispatch, context }: FrameProps<T>) {
  const { title, add, ticks, search } = options
  const may = useMay((add ?? ticks)?.permission)
  return (
    <PageFrame
      context={context}
      title={title}
      below={search && <SearchField search={search} state={state} />}
      bottom={
        may && (
          <>
            {add && (
              <Button onClick={async () => (await add.open(context)) === true && showAdded(() => context.state)}>
                {add.text}
              </Button>
            )}
            {Object.keys(ticks?.buttons ?? {}).map((text) => (
              <Button key={text} onClick={() => dispatch(TickAction.act(text))}>
                {text}
              </Button>
            ))}
          </>
        )
      }
    >
      {options.sortList ? (
        <ListHeader
          settings={options}
          state={state}
          dispatch={dispatch}
          onSearch={() => state.controller.callRefresh()}
        >
          {rows}
        </ListHeader>
      ) : (
        rows
      )}
    </PageFrame>
  )
}
