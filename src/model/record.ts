/** An object of the server's JSON. */
export type JsonMap = Readonly<Record<string, unknown>>

/** Reads one field of a record. The key is the field's own name unless `at` gives another. */
export type Field<T> = (json: JsonMap, key: string) => T

export interface RecordType<T> {
  /** Fails when a value of another kind makes the record unusable. */
  fromJson(json: unknown): T
}

export type RecordOf<T> = T extends RecordType<infer R> ? R : never

/*#__NO_SIDE_EFFECTS__*/
export function record<F extends Readonly<Record<string, Field<unknown>>>>(
  fields: F,
): RecordType<{ readonly [K in keyof F]: ReturnType<F[K]> }> {
  return {
    fromJson: (value) => {
      const json = mapOf(value)
      return Object.fromEntries(Object.entries(fields).map(([name, read]) => [name, read(json, name)])) as never
    },
  }
}

export function mapOf(value: unknown): JsonMap {
  if (!isMap(value)) throw new TypeError('An object was expected')
  return value
}

export const isMap = (value: unknown): value is JsonMap =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
const isText = (value: unknown) => typeof value === 'string'
const isInteger = (value: unknown): value is number => Number.isInteger(value)

/** What is shown as it came, also when it came as a number or as several of them. A map is no text. */
export const shown = (value: unknown): string => {
  if (Array.isArray(value)) return value.map(shown).join(',')
  return value == null || typeof value === 'object' ? '' : String(value)
}

// These take their default when the key is missing or null.

export const text: Field<string> = (json, key) => shown(json[key])

/** Only true itself grants something. */
export const flag: Field<boolean> = (json, key) => json[key] === true

/** Many servers write a list that has lost its first rows as a map from the places to the rows. */
export const isNumbered = (value: unknown): value is JsonMap =>
  isMap(value) && Object.keys(value).every((place) => /^\d+$/.test(place))

/** One that is empty may also be a text. */
export const list: Field<readonly unknown[]> = (json, key) => {
  const value = json[key] || []
  if (Array.isArray(value)) return value
  if (isNumbered(value)) return Object.values(value)
  throw new TypeError(`"${key}" holds no list`)
}

/** Many servers write an empty map as an empty list or text. */
export const map: Field<JsonMap> = (json, key) => {
  const value = json[key] || {}
  return Array.isArray(value) && value.length === 0 ? {} : mapOf(value)
}

/** What a record is found by, or a list paged by; also as text. Without it nothing can be done with the record. */
export const integer: Field<number> = (json, key) => {
  const value = json[key] ?? 0
  const found = isText(value) ? Number(value) : value
  if (!isInteger(found)) throw new TypeError(`"${key}" holds no whole number`)
  return found
}

/** What is only shown or counted, also as text; 0 when it cannot be read. So an odd value costs itself, not the record. */
export const number: Field<number> = (json, key) => Number(json[key] ?? 0) || 0

/** As `number`, whole ones only. */
export const wholeNumber: Field<number> = (json, key) => {
  const value = number(json, key)
  return isInteger(value) ? value : 0
}

/** The value if it is a text, else the empty text. */
export const onlyText: Field<string> = (json, key) => (isText(json[key]) ? json[key] : '')

/*#__NO_SIDE_EFFECTS__*/
export function at<T>(key: string, read: Field<T>): Field<T> {
  return (json) => read(json, key)
}

/** Another default than the kind's own. */
/*#__NO_SIDE_EFFECTS__*/
export function or<T>(read: Field<T>, fallback: T): Field<T> {
  return (json, key) => (json[key] == null ? fallback : read(json, key))
}

/** The default stands in for a missing key only; null leaves the field without a value. */
/*#__NO_SIDE_EFFECTS__*/
export function nullable<T>(read: Field<T>): Field<T | undefined> {
  return (json, key) => (json[key] === null ? undefined : read(json, key))
}

/** No default: missing and null both leave the field without a value. */
/*#__NO_SIDE_EFFECTS__*/
export function optional<T>(read: Field<T>): Field<T | undefined> {
  return (json, key) => (json[key] == null ? undefined : read(json, key))
}

/** The records of a list in their order. One that cannot be read is left out. */
/*#__NO_SIDE_EFFECTS__*/
export function listOf<T>(type: RecordType<T>): Field<readonly T[]> {
  return (json, key) =>
    list(json, key).flatMap((row) => {
      try {
        return [type.fromJson(row)]
      } catch {
        return []
      }
    })
}

/** An object that stays as it came. */
export const RawMap: RecordType<JsonMap> = { fromJson: mapOf }
export const maps = listOf(RawMap)

/**
 * Takes a value of another kind for a missing one. Screens read the parts of a record that stayed as it came in this way:
 * an odd part costs only itself.
 */
/*#__NO_SIDE_EFFECTS__*/
const lenient =
  <T>(read: Field<T>): Field<T> =>
  (json, key) => {
    try {
      return read(json, key)
    } catch {
      return read({}, key)
    }
  }
export const mapIn = lenient(map)
export const mapsIn = lenient(maps)

export const texts: Field<readonly string[]> = (json, key) => list(json, key).filter(isText)
