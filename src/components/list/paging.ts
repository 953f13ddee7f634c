import { askTwice, changes } from '../../common/reading'
import type { AnyAction } from '../../framework/action'
import type { Context } from '../../framework/component'
import { TextController } from '../../framework/watchable'
import { emptyPages, hasMore, isAsNew, nextPage, type Page, type PagedState, withPage } from '../../model/paged'
import type { PagedAnswer } from '../../model/pagination'
import type { JsonMap } from '../../model/record'
import { RefreshController, type Work } from '../../toolkit/refresh_list/refresh_controller'

export interface ListState<T> extends PagedState<T> {
  /** The identifier that the page was opened with. */
  readonly id: unknown
  readonly controller: RefreshController
  readonly searchController: TextController
  /** The ticked rows. They stay ticked while others are searched for. */
  readonly ticked: readonly T[]
}

export const emptyList = <T>(id?: unknown): ListState<T> => ({
  ...emptyPages,
  id,
  controller: new RefreshController(),
  searchController: new TextController(),
  ticked: [],
})

export type ListRequest<T> = (context: Context<ListState<T>>, fields: JsonMap) => Promise<PagedAnswer<T>>

interface Options<S, T> {
  readonly request: ListRequest<T>
  /** What the rows are asked by. Read at a refresh; later pages repeat it. */
  readonly fields: (state: S) => JsonMap
  /** Stores what has arrived of the list. */
  readonly changeData: (pages: PagedState<T>) => AnyAction
}

// What the rows of a list were asked by. What was typed since, or asked in vain, does not mix in.
const fieldsOfRows = new WeakMap<RefreshController, JsonMap>()

/** A renewal asks for this many pages at most. */
const mostRenewed = 3

/** The effects of every list. */
export function paging<S extends ListState<T>, T>({ request, fields, changeData }: Options<S, T>) {
  function load(context: Context<S>, work: Work, asked: JsonMap, pages: readonly number[]) {
    const { controller } = context.state

    async function ask(known: number) {
      const answersOf = (pages: readonly number[]) =>
        Promise.all(pages.map((page) => request(context, { ...asked, page: String(page) })))
      const answers = await answersOf(pages)
      const most = work === 'renewal' ? mostRenewed - pages.length : undefined
      const before = pagesMovedInto(context.state, pages[0], answers.at(-1)).slice(0, most)
      const all = [...(await answersOf(before)).reverse(), ...answers]
      return all.every(({ lists }) => lists) ? all.map((answer) => ({ ...answer, known })) : undefined
    }

    const read = () => (work === 'load' ? ask(changes.count) : askTwice(ask))
    return controller.run(work, read, (answers) => {
      if (!answers) return 'failed'
      fieldsOfRows.set(controller, asked)
      const held: PagedState<T> = work === 'refresh' ? emptyPages : context.state
      void context.dispatch(changeData(answers.reduce(withPage, held)))
      return hasMore(context.state) ? 'more' : 'noMore'
    })
  }

  const refresh = (context: Context<S>) => load(context, 'refresh', fields(context.state), [1])

  function renew(context: Context<S>, isWanted: (page: Page<T>) => boolean = () => true) {
    const { state } = context
    const { doing, failed } = state.controller
    if (doing && doing !== 'load') return // That will bring them.
    const asked = fieldsOfRows.get(state.controller)
    if (!asked || state.lists.length === 0 || failed.has('refresh')) return refresh(context)
    const pages = pagesInSight(state).filter((page) => isWanted(state.pages[page - 1]))
    if (pages.length > 0) return load(context, 'renewal', asked, pages.slice(0, mostRenewed))
  }

  return {
    refresh,
    /** Asks once more for the rows in sight, and leaves the list where it stands. */
    renew: (context: Context<S>) => renew(context),
    /** The same for those that may have changed, or for what could not be fetched. */
    renewOutdated(context: Context<S>) {
      const { pages, pagination, controller } = context.state
      const { failed } = controller
      const newest = { known: changes.count, total: pagination?.total ?? 0 }
      const isWanted = (page: Page<T>) => failed.has('renewal') || !isAsNew(page, newest)
      if (failed.has('refresh') || pages.some(isWanted)) return renew(context, isWanted)
    },
    loadMore(context: Context<S>) {
      const { state } = context
      return load(context, 'load', fieldsOfRows.get(state.controller) ?? fields(state), [nextPage(state)])
    },
  }
}

/** The pages, the nearest first, that rows have moved into from `page` on since these were asked for. */
function pagesMovedInto({ pages }: PagedState<unknown>, page: number, { pagination }: PagedAnswer<unknown> = {}) {
  const before = pages[page - 2]
  if (!before || !pagination) return []
  const count = Math.ceil((before.total - pagination.total) / pagination.pageSize)
  return Array.from({ length: Math.min(page - 1, Math.max(0, count)) }, (_, index) => page - 1 - index)
}

function pagesInSight({ pages, controller }: ListState<unknown>): number[] {
  const seen = controller.look?.() ?? []
  const first = seen[0]?.place ?? 0
  const last = seen.at(-1)?.place ?? 0
  let end = 0
  return pages.flatMap(({ rows }, index) => {
    const start = end
    end += rows.length
    // One that has lost all its rows to others stands in sight with those beside it.
    const edge = rows.length > 0 ? 0 : 1
    return start - edge <= last && end + edge > first ? [index + 1] : []
  })
}
