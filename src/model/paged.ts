import type { PagedAnswer, Pagination } from './pagination'

/** A page that has arrived. */
export interface Page<T> extends Pick<PagedAnswer<T>, 'known'> {
  /** Without those that have come again on another page since. */
  readonly rows: readonly T[]
  /** How many rows came with it. */
  readonly count: number
  /** How many the whole list had then. */
  readonly total: number
}

/** What has arrived of a list so far. */
export interface PagedState<T> {
  /** The newest; missing until a first answer is stored. */
  readonly pagination?: Pagination
  readonly pages: readonly Page<T>[]
  /** The rows of all pages. */
  readonly lists: readonly T[]
}

export const emptyPages: PagedState<never> = { pagination: undefined, pages: [], lists: [] }

/** The fields that every list sends; its search text and filters stand beside them. */
export const listQuery = (dataIndex = 'id', order = 'desc') => ({ pageSize: '10', dataIndex, order, page: '1' })

/** 0 for a record without one. The catalogue calls it `productId`. */
export function idOf(item: unknown): number {
  const { productId = 0, id = productId } = item as { readonly id?: number; readonly productId?: number }
  return id
}

export const nextPage = ({ pagination, pages }: PagedState<unknown>) => (pagination ? pages.length + 1 : 1)

/** Whether two pages, or a page and an answer, tell of the same list. */
export const isAsNew = (one: Pick<Page<unknown>, 'known' | 'total'>, other: typeof one) =>
  one.known === other.known && one.total === other.total

/**
 * Puts a page into its place. A row that stands on another one, too, has moved and is shown where it came last. One that
 * does not come again has been removed, or has moved to the page beside: there it stays until that one is renewed.
 */
export function withPage<T>(state: PagedState<T>, answer: PagedAnswer<T>): PagedState<T> {
  const { pagination = state.pagination, lists, known } = answer
  if (!lists) return state
  const place = Math.min(pagination?.page ?? 0, state.pages.length)
  const found = new Map(lists.map((row, index) => [idOf(row) || `#${index}`, row]))
  const hasCome = (row: T) => found.has(idOf(row))
  const page: Page<T> = { rows: [...found.values()], count: lists.length, total: pagination?.total ?? 0, known }

  const pages: Page<T>[] = state.pages.map((each) => ({ ...each, rows: each.rows.filter((row) => !hasCome(row)) }))
  const { rows = [], total = page.total } = state.pages[place] ?? {}
  const hasGrown = page.total > total
  const beside = place + (hasGrown ? 1 : -1)
  if (page.total !== total && pages[beside] && !isAsNew(pages[beside], page)) {
    const first = rows.findIndex(hasCome)
    const moved = hasGrown ? rows.slice(rows.findLastIndex(hasCome) + 1) : rows.slice(0, first < 0 ? undefined : first)
    const both = [moved.filter(idOf), pages[beside].rows]
    pages[beside] = { ...pages[beside], rows: (hasGrown ? both : both.reverse()).flat() }
  }
  pages[place] = page
  return { pagination, pages, lists: pages.flatMap((each) => each.rows) }
}

/** A page without rows ends the list, though some of those counted could not be read. */
export function hasMore({ pagination, pages }: PagedState<unknown>): boolean {
  if (!pagination) return true
  const last = pages.at(-1)
  if (last?.count === 0 && last.total === pagination.total) return false
  return pages.reduce((sum, { count }) => sum + count, 0) < pagination.total
}
