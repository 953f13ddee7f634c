import { type PagedAnswer, Pagination } from '../model/pagination'
import { type Field, type JsonMap, list, listOf, map, optional, type RecordType, record, text } from '../model/record'
import { Refusal } from '../model/refusal'
import { StatusCode } from '../model/status_code'
import type { Result } from '../service/request'

// The kinds of results. Each turns an answer into what the screens use, and tells "nothing came" from "there is none".

const isRefusal = (answer?: JsonMap) => answer?.status === 'error'

/** Something to open or to fill a form with: what `read` finds, the server's words when it refuses, or nothing. */
/*#__NO_SIDE_EFFECTS__*/
export function recordFrom<T>(read: (answer: JsonMap) => T | undefined): Result<T | Refusal | undefined> {
  return (answer) => {
    if (!answer) return undefined
    return isRefusal(answer) ? new Refusal(StatusCode.fromJson(answer).message || '请重试！') : read(answer)
  }
}

/** What is not there is no empty record: a form that took it for one would save it so. */
const filled = (found?: JsonMap) => (found && Object.keys(found).length > 0 ? found : undefined)

/** The fields at the top of an answer, without those that say how it went. A record may have a `status` of its own. */
const fieldsOf = ({ code, message, data, status, ...fields }: JsonMap): JsonMap =>
  status === undefined || status === 'success' ? fields : { ...fields, status }

/** A record that stays as it came, its fields at the top of the answer. */
export const wholeRecord = recordFrom<JsonMap>((answer) => filled(fieldsOf(answer)) && answer)

export const dataIn = (answer: JsonMap) => filled(optional(map)(answer, 'data'))

/** The object under `data`. */
export const dataRecord = recordFrom(dataIn)

/** A record whose fields stand at the top of the answer. Without any of them, or refused, it counts as not come. */
/*#__NO_SIDE_EFFECTS__*/
export function single<T extends object>(type: RecordType<T>): Result<T | undefined> {
  return (answer) => {
    if (!answer || isRefusal(answer)) return undefined
    const found = type.fromJson(answer)
    const fields = fieldsOf(answer)
    return Object.keys(found).some((name) => name in fields) ? found : undefined
  }
}

/** How a write went; nothing when no answer came, or when the user has read the refusal already. */
export const statusRecord: Result<StatusCode | undefined> = (answer) => answer && StatusCode.fromJson(answer)

/** The list under `data`, read by `rows`; nothing when none came or the server refuses. */
/*#__NO_SIDE_EFFECTS__*/
export function dataList<T>(rows: Field<readonly T[]>): Result<readonly T[] | undefined> {
  return (answer) => (answer?.data && !isRefusal(answer) ? rows(answer, 'data') : undefined)
}

/** Something that a company, a customer or a user may have none of: then a server may write no list, or null. */
/*#__NO_SIDE_EFFECTS__*/
export const perhapsList = <T>(rows: Field<readonly T[]>) =>
  recordFrom((answer) => ('data' in answer || answer.status === 'success' ? rows(answer, 'data') : undefined))

/** What a form or a filter lets its user choose from. */
export const options = listOf(record({ label: text, value: text }))
export const choices = recordFrom(dataList(options))

const paging = listOf(Pagination)

/** One page of a list, each part if it is there and can be read. Rows of which none can be read have not come. */
/*#__NO_SIDE_EFFECTS__*/
export function pageOf<T>(type: RecordType<T>): Result<PagedAnswer<T>> {
  const rows = listOf(type)
  return (answer = {}) => {
    if (isRefusal(answer)) return { isRefused: true }
    const [pagination] = paging({ found: [answer.pagination] }, 'found')
    const isThere = 'lists' in answer || pagination?.total === 0
    const lists = rows(answer, 'lists')
    const isReadable = lists.length > 0 || list(answer, 'lists').length === 0
    return { ...(pagination && { pagination }), ...(isThere && isReadable && { lists }) }
  }
}

/** A page that only counts when both its parts are there. */
/*#__NO_SIDE_EFFECTS__*/
export function completePageOf<T>(type: RecordType<T>): Result<PagedAnswer<T>> {
  const read = pageOf(type)
  return (answer) => (answer?.pagination && answer.lists ? read(answer) : {})
}
