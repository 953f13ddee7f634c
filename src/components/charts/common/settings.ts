/**
 * A record of options: its fields hold the defaults, its constructor lays over them what was given.
 * Nested records may be given in part: `legend={{ isVisible: true }}`.
 */
export abstract class Settings {
  declare protected readonly isSettings: true
}

export type Given<T> = {
  readonly [K in keyof T]?: NonNullable<T[K]> extends Settings ? Given<NonNullable<T[K]>> : T[K]
}

/** Lays the given options over the defaults that stand in the record. An absent option keeps its default. */
export function take<T extends Settings>(record: T, given: Given<T> | undefined): void {
  const fields = record as Record<string, unknown>
  for (const [name, value] of Object.entries(given ?? {})) {
    if (value === undefined || value === null) continue
    const standard = fields[name]
    fields[name] = standard instanceof Settings && !(value instanceof Settings) ? changed(standard, value) : value
  }
}

/** A copy of the record with other values in some of its fields. */
export function changed<T extends Settings>(record: T, given: Given<T>): T {
  const copy: T = Object.assign(Object.create(Object.getPrototypeOf(record)), record)
  take(copy, given)
  return copy
}

/**
 * Whether two configurations say the same. Functions and views are made anew by every render of a screen, so they
 * don't count: a chart calls and shows the latest ones anyway.
 */
export function sameValue(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true
  if (typeof a === 'function') return typeof b === 'function'
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false
  if ('$$typeof' in a) return '$$typeof' in b
  if (a instanceof Date) return b instanceof Date && +a === +b
  const names = Object.keys(a)
  return (
    names.length === Object.keys(b).length &&
    names.every((name) => name in b && sameValue(a[name as keyof typeof a], b[name as keyof typeof b]))
  )
}
