import { at, integer, optional, type RecordOf, record, text } from './record'

/** A note of a visit or call. */
export const CustomerDating = record({
  id: integer,
  companyId: at('company_id', integer),
  customerId: at('customer_id', integer),
  customerStatus: at('customer_status', text),
  account: text,
  desc: text,
  /** The customer's name. */
  name: text,
  /** Who wrote the note. */
  realname: text,
  createdDate: text,
  mobile: text,
  /** The short text in the round badge. */
  sub: optional(text),
})
export type CustomerDating = RecordOf<typeof CustomerDating>
