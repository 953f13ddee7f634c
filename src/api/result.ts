import { type PagedAnswer, Pagination } from '../model/paged'
import { type Field, type JsonMap, listOf, map, optional, type RecordType } from '../model/record'
import { Refusal } from '../model/refusal'
import { StatusCode } from '../model/status_code'
import type { Answer, Result } from '../service/request'

// The kinds of results. Each turns an answer into what the screens use, and nothing into an empty one.

/** The answer as it came. */
export const rawMap: Result<Answer> = (answer = {}) => answer

export const successFlag: Result<boolean> = (answer) => answer?.status === 'success'

export const statusRecord: Result<StatusCode | undefined> = (answer) => answer && StatusCode.fromJson(answer)

export const isRefusal = (answer?: Answer) => answer?.status === 'error'

/** A record whose fields stand at the top of the answer. A refusal is never taken for it. */
/*#__NO_SIDE_EFFECTS__*/
export function single<T>(type: RecordType<T>): Result<T | undefined> {
  return (answer) => (isRefusal(answer) ? undefined : answer && type.fromJson(answer))
}

/** A record that a screen is about: the record, the server's reason not to give it, or nothing when none came. */
/*#__NO_SIDE_EFFECTS__*/
export function recordFrom<T>(read: (answer: Answer) => T | undefined): Result<T | Refusal | undefined> {
  return (answer) => (isRefusal(answer) ? new Refusal(answer?.message || '请重试！') : answer && read(answer))
}

/** A record that stays as it came. Its fields stand at the top of the answer. */
export const wholeRecord = recordFrom((answer) => (Object.keys(answer).length > 0 ? answer : undefined))

/** The same for one that stands under `data`. */
export const dataRecord = recordFrom((answer) => optional(map)(answer, 'data'))

/** The whole answer, if it brings `data`. */
export const mapWithData: Result<JsonMap> = (answer = {}) => (answer.data == null ? {} : answer)

/** Only the named parts of an answer, each if it is there. */
/*#__NO_SIDE_EFFECTS__*/
export function picked<P extends Readonly<Record<string, Field<unknown>>>>(
  parts: P,
): Result<{ readonly [K in keyof P]?: ReturnType<P[K]> }> {
  return (answer = {}) => {
    const found = Object.entries(parts).filter(([name]) => name in answer)
    return Object.fromEntries(found.map(([name, read]) => [name, read(answer, name)])) as never
  }
}

/*#__NO_SIDE_EFFECTS__*/
export function pageOf<T>(type: RecordType<T>): Result<PagedAnswer<T>> {
  return picked({ pagination: (json, key) => Pagination.fromJson(map(json, key)), lists: listOf(type) })
}

/** A page that only counts when both its parts are there. */
/*#__NO_SIDE_EFFECTS__*/
export function completePageOf<T>(type: RecordType<T>): Result<PagedAnswer<T>> {
  const read = pageOf(type)
  return (answer) => (answer?.pagination && answer.lists ? read(answer) : {})
}

/** The list under `data`, read by `rows`; empty when there is none. */
/*#__NO_SIDE_EFFECTS__*/
export function dataList<T>(rows: Field<readonly T[]>): Result<readonly T[]> {
  return (answer = {}) => rows(answer, 'data')
}

/** The same for callers who must know that no list came. */
/*#__NO_SIDE_EFFECTS__*/
export function dataListIfAny<T>(rows: Field<readonly T[]>): Result<readonly T[] | undefined> {
  return (answer) => (answer?.data == null ? undefined : rows(answer, 'data'))
}
