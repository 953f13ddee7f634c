import { Reading } from '../../common/reading'
import type { AnyAction } from '../../framework/action'
import type { Context } from '../../framework/component'
import { TextController } from '../../framework/watchable'
import { hasMore, nextPage, type PagedAnswer, type PagedState } from '../../model/paged'
import type { JsonMap } from '../../model/record'
import { RefreshController, type Work } from '../../toolkit/refresh_list/refresh_controller'

export interface ListState<T> extends PagedState<T> {
  /** The identifier that the page was opened with. */
  readonly id: unknown
  readonly controller: RefreshController
  readonly reading: Reading
  readonly searchController: TextController
  /** The identifiers of the ticked rows. They stay ticked while others are searched for. */
  readonly ticked: readonly number[]
}

export const emptyList = <T>(id?: unknown): ListState<T> => ({
  id,
  pagination: undefined,
  lists: [],
  controller: new RefreshController(),
  reading: new Reading(),
  searchController: new TextController(),
  ticked: [],
})

/** 0 for a record without one. The catalogue calls it `productId`. */
export function idOf(item: unknown): number {
  const { productId = 0, id = productId } = item as { readonly id?: number; readonly productId?: number }
  return id
}

export type ListRequest<T> = (context: Context, fields: JsonMap) => Promise<PagedAnswer<T>>

interface Options<S, T> {
  readonly request: ListRequest<T>
  /** What the rows are asked by. Read at a refresh; later pages repeat it. */
  readonly fields: (state: S) => JsonMap
  /** Stores an answer, by `withPage`. */
  readonly changeData: (answer: PagedAnswer<T>) => AnyAction
}

// What the rows of a list were asked by. What was typed since, or asked in vain, does not mix in.
const fieldsOfRows = new WeakMap<RefreshController, JsonMap>()

/** The effects of every list. */
export function paging<S extends ListState<T>, T>({ request, fields, changeData }: Options<S, T>) {
  function load(context: Context<S>, work: Work, asked: JsonMap, pages: readonly number[]) {
    const { controller, reading } = context.state
    async function ask() {
      const answers = await Promise.all(pages.map((page) => request(context, { ...asked, page: String(page) })))
      return answers.every(({ pagination, lists }) => pagination || lists) ? answers : undefined
    }
    const read = () => (work === 'load' ? ask() : reading.read(ask))
    return controller.run(work, read, (answers) => {
      if (!answers) return 'failed'
      fieldsOfRows.set(controller, asked)
      for (const answer of answers) void context.dispatch(changeData(answer))
      return hasMore(context.state) ? 'more' : 'noMore'
    })
  }

  const refresh = (context: Context<S>) => load(context, 'refresh', fields(context.state), [1])

  return {
    refresh,
    /** Asks for the rows that are there once more, and leaves the list where it stands. */
    renew(context: Context<S>) {
      const { controller, lists, pagination } = context.state
      const { doing, failed } = controller
      if (doing && doing !== 'load') return // That will bring them.
      const asked = fieldsOfRows.get(controller)
      if (!asked || !pagination || lists.length === 0 || failed === 'refresh') return refresh(context)
      const pages = Array.from({ length: pagination.page + 1 }, (_, page) => page + 1)
      return load(context, 'renewal', asked, pages)
    },
    loadMore: (context: Context<S>) => {
      const { state } = context
      return load(context, 'load', fieldsOfRows.get(state.controller) ?? fields(state), [nextPage(state)])
    },
  }
}
