import { type Fields, listOf, textOf } from './form'
import { dayOf } from './time'

type Sortable = string | number

interface ListOptions<T> {
  /** The search field, and the texts of a row in which it looks. */
  readonly search?: readonly [field: string, texts: (row: T) => readonly string[]]
  /** Filter fields with one chosen value. */
  readonly filters?: Readonly<Record<string, (row: T, value: string) => boolean>>
  /** Filter fields with a first and a last day, either of which may be open. */
  readonly periods?: Readonly<Record<string, (row: T) => string>>
  /** Fields by which the list can be sorted; "id" always is one. */
  readonly sorts?: Readonly<Record<string, (row: T) => Sortable>>
  readonly show: (row: T) => object
}

/** Answers a list request: searched, filtered, sorted, and of that one page. */
export function answerList<T extends { readonly id: number }>(
  fields: Fields,
  rows: readonly T[],
  { search, filters = {}, periods = {}, sorts = {}, show }: ListOptions<T>,
) {
  const words = search ? textOf(fields[search[0]]).toLowerCase() : ''
  const found = rows.filter(
    (row) =>
      (!words || search?.[1](row).some((text) => text.toLowerCase().includes(words))) &&
      Object.entries(filters).every(([name, passes]) => !textOf(fields[name]) || passes(row, textOf(fields[name]))) &&
      Object.entries(periods).every(([name, timeOf]) => isWithin(timeOf(row), listOf(fields[name]))),
  )

  const sortField = textOf(fields.dataIndex)
  const keyOf = Object.hasOwn(sorts, sortField) ? sorts[sortField] : (row: T) => row.id
  const direction = fields.order === 'asc' ? 1 : -1
  found.sort((a, b) => direction * (compare(keyOf(a), keyOf(b)) || a.id - b.id))

  const page = Math.max(Number.parseInt(textOf(fields.page), 10) || 1, 1) - 1
  const pageSize = Math.max(Number.parseInt(textOf(fields.pageSize), 10) || 10, 1)
  return {
    pagination: { page, pageSize, total: found.length },
    lists: found.slice(page * pageSize, (page + 1) * pageSize).map(show),
  }
}

const compare = (a: Sortable, b: Sortable) => (a < b ? -1 : a > b ? 1 : 0)

function isWithin(time: string, [first = 'null', last = 'null']: readonly string[]) {
  return (first === 'null' || dayOf(time) >= dayOf(first)) && (last === 'null' || dayOf(time) <= dayOf(last))
}
