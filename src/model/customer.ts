import { type Field, integer, nullable, number, or, type RecordOf, record, text } from './record'

/** Servers that count by the clock send parts of days. The last one is a day, too. */
const days: Field<number> = (json, key) => Math.ceil(number(json, key))

/** A customer as the lists show it. */
export const Customer = record({
  id: nullable(integer),
  name: nullable(text),
  cid: nullable(or(number, 1)),
  /** "1" while the customer is protected. */
  retain: nullable(text),
  status: nullable(text),
  /** "1" while the customer lies in the public pool. */
  public: nullable(text),
  statusName: nullable(text),
  statusColor: nullable(text),
  statusBackground: nullable(text),
  created_at: text,
  assignedDate: text,
  contactedDate: text,
  contractCount: text,
  orderCount: text,
  /** The salesperson in charge. */
  assignedName: text,
  /** Days left to get in touch before the customer falls back into the pool. */
  contactedDay: days,
  location: text,
  /** Days left to sign the customer before it falls back into the pool. */
  assignedDay: days,
  followStatusName: nullable(text),
  followStatusColor: nullable(text),
})
export type Customer = RecordOf<typeof Customer>

/** A person at a customer. */
export const Contact = record({ realname: text, id: integer, mobile: text })
export type Contact = RecordOf<typeof Contact>

/** Without a place on earth a customer is not on the map. */
const degrees: Field<number> = (json, key) => {
  const value = number(json, key)
  if (value === 0 || Math.abs(value) > 180) throw new TypeError(`"${key}" holds no degrees`)
  return value
}

/** A customer on the map of those near by. */
export const AreaCustomer = record({ name: text, location: text, lat: degrees, lon: degrees })
export type AreaCustomer = RecordOf<typeof AreaCustomer>
