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
  readonly isRefused?: true
  readonly pagination?: Pagination
  readonly lists?: readonly T[]
  /** How many changes on the server it knows of. */
  readonly known?: number
}
