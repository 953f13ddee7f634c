import { integer, or, type RecordOf, record } from './record'

/** Where a page of a list stands in the whole of it. Answers count pages from 0, requests from 1. */
export const Pagination = record({
  page: integer,
  pageSize: or(integer, 10),
  total: integer,
})
export type Pagination = RecordOf<typeof Pagination>

/** One page of a list. A request that failed or was refused brings neither part. */
export interface PagedAnswer<T> {
  readonly pagination?: Pagination
  readonly lists?: readonly T[]
}

/** What has arrived of a list so far. */
export interface PagedState<T> {
  /** Missing until a first answer is stored. */
  readonly pagination?: Pagination
  readonly lists: readonly T[]
}

/** The fields that every list sends; its search text and filters stand beside them. */
export const listQuery = (dataIndex = 'id', order = 'desc') => ({ pageSize: '10', dataIndex, order, page: '1' })

export const nextPage = ({ pagination }: PagedState<unknown>) => (pagination ? pagination.page + 2 : 1)

/**
 * The first page replaces what was there, later ones are appended; a missing part changes nothing. A later page without
 * rows ends the list, though some of those counted were removed meanwhile or could not be read.
 */
export function withPage<T>(state: PagedState<T>, answer: PagedAnswer<T>): PagedState<T> {
  const pagination = answer.pagination ?? state.pagination
  if (!answer.lists) return { pagination, lists: state.lists }
  if (!pagination || pagination.page === 0) return { pagination, lists: answer.lists }
  if (answer.lists.length === 0) return { pagination: { ...pagination, total: state.lists.length }, lists: state.lists }
  return { pagination, lists: [...state.lists, ...answer.lists] }
}

export const hasMore = ({ pagination, lists }: PagedState<unknown>) => !pagination || lists.length < pagination.total
