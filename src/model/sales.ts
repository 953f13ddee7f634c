import { at, flag, integer, list, map, nullable, number, type RecordOf, record, text } from './record'

/** A sales order, with what the order form needs to know of its customer. */
export const Sales = record({
  createdBy: nullable(text),
  createdAt: at('created_at', nullable(text)),
  /** The customer's name. */
  customer: nullable(text),
  /** The day of delivery. */
  finishedDate: nullable(text),
  id: nullable(integer),
  money: nullable(text),
  orderNo: nullable(text),
  sale: nullable(text),
  status: nullable(text),
  customerId: nullable(integer),
  taxed: nullable(text),
  settlement: nullable(text),
  statusBackground: nullable(text),
  statusColor: nullable(text),
  canEdit: nullable(flag),
  canDelete: nullable(flag),
  canDistribution: nullable(flag),
  canPurchase: nullable(flag),
  custom: nullable(list),
  /** The status of the customer. */
  statusName: nullable(text),
  assignedDate: nullable(text),
  contactedDate: nullable(text),
  contractCount: nullable(text),
  orderCount: nullable(text),
  customApp: nullable(map),
  /** The salesperson in charge. */
  assignedTo: nullable(text),
})
export type Sales = RecordOf<typeof Sales>

/** A line of a sales order. */
export const OrderProder = record({
  id: nullable(integer),
  order: nullable(integer),
  customer: nullable(integer),
  supplier: nullable(integer),
  /** The product's name. */
  product: nullable(text),
  amount: nullable(text),
  price: nullable(text),
  money: nullable(text),
  specId: at('spec_id', nullable(integer)),
  procurementstatus: nullable(text),
  code: nullable(text),
  spec: nullable(text),
  unit: nullable(text),
  received: nullable(number),
  showImage: nullable(text),
})
export type OrderProder = RecordOf<typeof OrderProder>
