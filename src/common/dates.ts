import { shown } from '../model/record'

/** The local time as "yyyy-MM-dd HH:mm:ss.SSS". */
export function dateTimeText(date: Date): string {
  // By its parts: a zone's distance from UTC was not always a number of minutes.
  const day = [date.getFullYear(), date.getMonth(), date.getDate()] as const
  const time = [date.getHours(), date.getMinutes(), date.getSeconds(), date.getMilliseconds()] as const
  return new Date(Date.UTC(...day, ...time)).toISOString().slice(0, 23).replace('T', ' ')
}

/** Whether a text names this moment, as exactly as it may. */
export const isAt = (text: string, moment: unknown) => text !== '' && dateTimeText(moment as Date).startsWith(text)

export const dateText = (date: Date) => dateTimeText(date).slice(0, 10)

const localTime = /^(\d{4})-(\d{1,2})-(\d{1,2})(?:[ T](\d{1,2}):(\d{1,2})(?::(\d{1,2})(?:\.(\d{3})\d*)?)?)?$/

/** Reads "yyyy-MM-dd", with or without a time, as local time; nothing when the text holds no date. */
export function parseDate(text: unknown): Date | undefined {
  if (typeof text !== 'string' || !/^\d{4}-\d/.test(text)) return undefined
  const parts = localTime.exec(text)
  if (parts) {
    const [year, month, day, ...time] = parts.slice(1).map((part) => Number(part ?? 0))
    const date = new Date(year, month - 1, day, ...time)
    return date.getMonth() === month - 1 ? date : undefined // Databases write "0000-00-00" for no date.
  }
  const withZone = new Date(text)
  return Number.isNaN(withZone.getTime()) ? undefined : withZone
}

/** A date of a record. One that cannot be read stays as it came, so that saving does not lose it; "0000-00-00" is none. */
export const savedDate = (value: unknown): Date | string | undefined =>
  value instanceof Date ? value : (parseDate(value) ?? (/[^0\s:.-]/.test(shown(value)) ? shown(value) : undefined))
