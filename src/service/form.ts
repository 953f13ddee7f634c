import { dateTimeText } from '../common/dates'
import { isMap } from '../model/record'

/** The fields of a request, in the order in which they are sent. */
export type Fields = Readonly<Record<string, unknown>>

/** Leaves out the fields without a value; empty texts stay. */
export const withoutNothing = (fields: Fields): Fields =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null))

/** Any value as one text: lists as "[1, 2]", maps as "{a: 1}". Whole real numbers come as texts (`realText`). */
export function textOf(value: unknown): string {
  if (value instanceof Date) return dateTimeText(value)
  if (Array.isArray(value)) return `[${value.map(textOf).join(', ')}]`
  if (isMap(value))
    return `{${Object.entries(value)
      .map(([key, child]) => `${key}: ${textOf(child)}`)
      .join(', ')}}`
  return String(value ?? null)
}

/** Writes lists and maps as fields of their own: `a[]=1`, `a[0][k]=1`, `a[k]=1`, brackets encoded. */
export function encodeForm(fields: Fields): string {
  return Object.entries(fields)
    .flatMap(([name, value]) => encodeField(name, value))
    .join('&')
}

function encodeField(name: string, value: unknown): string[] {
  if (value == null) return [encode(name)]
  if (Array.isArray(value)) {
    return value.flatMap((child, index) => encodeField(`${name}[${isBranch(child) ? index : ''}]`, child))
  }
  if (isBranch(value)) return Object.entries(value).flatMap(([key, child]) => encodeField(`${name}[${key}]`, child))
  return [`${encode(name)}=${encode(textOf(value))}`]
}

const isBranch = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !(value instanceof Date)

const encode = (text: string) => encodeURIComponent(text).replaceAll('%20', '+')
