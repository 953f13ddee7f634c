/** The values of a list that was stored as one text, such as "[1, 2]", '["1","2"]' or "1,2". */
export function listIn(value: unknown): readonly unknown[] {
  if (Array.isArray(value)) return value
  const text = value == null ? '' : String(value)
  return text
    .replace(/[[\]"]/g, '')
    .split(',')
    .map((each) => each.trim())
    .filter((each) => each !== '')
}
