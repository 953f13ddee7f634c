import type { AnyAction } from '../framework/action'
import type { Context, Handle } from '../framework/component'
import { hasMore, nextPage, type PagedAnswer, type PagedState } from '../model/paged'
import { RefreshController } from '../toolkit/refresh_list/refresh_controller'

type Fields = Readonly<Record<string, unknown>>

/** The part of a page's state that a list shows. */
export interface ListState<T> extends PagedState<T> {
  readonly controller: RefreshController
}

export const emptyList = <T>(): ListState<T> => ({
  pagination: undefined,
  lists: [],
  controller: new RefreshController(),
})

interface Options<S, T> {
  readonly stateOf: (state: S) => ListState<T>
  /** What the user has searched, filtered and sorted by. Read at a refresh; later pages repeat it. */
  readonly fieldsOf: (state: S) => Fields
  readonly request: (context: Context<S>, fields: Fields) => Promise<PagedAnswer<T>>
  /** Stores an answer, by `withPage`. */
  readonly changeData: (answer: PagedAnswer<T>) => AnyAction
}

// What the rows of a list were asked by. What was typed since, or asked in vain, does not mix in.
const fieldsOfRows = new WeakMap<RefreshController, Fields>()

/** The two effects of every list screen: `_onRefreshList` for "refresh", `_onGetList` for "load more". */
export function pagedList<S, T>({
  stateOf,
  fieldsOf,
  request,
  changeData,
}: Options<S, T>): {
  readonly _onRefreshList: Handle<S>
  readonly _onGetList: Handle<S>
} {
  function load(context: Context<S>, work: 'refresh' | 'load', fields: Fields, page: string) {
    const { controller } = stateOf(context.state)
    const ask = () => request(context, { ...fields, page })
    return controller.run(work, ask, (answer) => {
      if (!answer.pagination && !answer.lists) return 'failed'
      fieldsOfRows.set(controller, fields)
      void context.dispatch(changeData(answer))
      return hasMore(stateOf(context.state)) ? 'more' : 'noMore'
    })
  }

  return {
    _onRefreshList: (context) => load(context, 'refresh', fieldsOf(context.state), '1'),
    _onGetList: (context) => {
      const list = stateOf(context.state)
      return load(context, 'load', fieldsOfRows.get(list.controller) ?? fieldsOf(context.state), nextPage(list))
    },
  }
}
