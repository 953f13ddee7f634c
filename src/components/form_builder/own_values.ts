import { savedDate } from '../../common/dates'
import { isMap, isNumbered, type JsonMap } from '../../model/record'

const dateMark = '-DatePicker'

/** The saved values of the company's own fields, by name. Texts that the server marks as dates become dates. */
export function ownValues(saved: unknown): JsonMap {
  if (!isMap(saved)) return {}
  const read = (value: unknown) => {
    if (isNumbered(value)) return Object.values(value)
    if (typeof value !== 'string' || !value.includes(dateMark)) return value
    return savedDate(value.replaceAll(dateMark, ''))
  }
  return Object.fromEntries(Object.entries(saved).map(([name, value]) => [name, read(value)]))
}
