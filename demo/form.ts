export type Field = string | Field[] | Fields
export interface Fields {
  [name: string]: Field
}

type Branch = Map<string, string | Branch>

/** Puts the lists and maps of a form back together: `a[]=1`, `a[0][k]=1`, `a[k]=1`. */
export function readForm(pairs: Iterable<[string, string]>): Fields {
  const form: Branch = new Map()
  for (const [name, value] of pairs) put(form, name.match(/\[]|[^[\]]+/g) ?? [name], value)
  return Object.fromEntries([...form].map(([name, value]) => [name, fieldOf(value)]))
}

function put(branch: Branch, [first, ...rest]: string[], value: string) {
  const key = first === '[]' ? String(branch.size) : first
  if (rest.length === 0) {
    branch.set(key, value)
    return
  }
  const known = branch.get(key)
  const next: Branch = known instanceof Map ? known : new Map()
  branch.set(key, next)
  put(next, rest, value)
}

function fieldOf(value: string | Branch): Field {
  if (typeof value === 'string') return value
  const entries = [...value].map(([key, child]): [string, Field] => [key, fieldOf(child)])
  return entries.every(([key], index) => key === String(index))
    ? entries.map(([, child]) => child)
    : Object.fromEntries(entries)
}

/** A field as trimmed text; empty when it is missing or no text. */
export function textOf(field: Field | undefined): string {
  return typeof field === 'string' ? field.trim() : ''
}

/** A field that holds further fields; empty when it is none. */
export const mapOf = (field: Field | undefined): Fields =>
  typeof field === 'object' && !Array.isArray(field) ? field : {}

/** The elements of a list, which arrives as fields of its own or as the text "[1, 2]". */
export function listOf(field: Field | undefined): string[] {
  if (Array.isArray(field)) return field.map(textOf)
  const text = textOf(field).replace(/^\[|]$/g, '')
  return text === '' ? [] : text.split(',').map((part) => part.trim())
}
