import { at, flag, integer, number, onlyText, optional, type RecordOf, record, text, wholeNumber } from './record'

/** A contract as the lists show it. */
export const Contract = record({
  id: integer,
  customer: integer,
  customerName: text,
  name: text,
  /** The contract's number. */
  code: text,
  amount: number,
  begin: text,
  end: text,
  allotTo: text,
  signedBy: text,
  signedDate: text,
  statusName: text,
  statusColor: text,
  statusBackground: text,
  /** How far it has been paid. */
  returnName: text,
  returnColor: text,
  returnBackground: text,
  canEdit: flag,
  canInvoice: flag,
})
export type Contract = RecordOf<typeof Contract>

/** A labelled row of a contract's further information. */
export const ContractShowItemBean = record({
  label: text,
  text: onlyText,
  widgetType: number,
  color: optional(text),
  background: optional(text),
})
export type ContractShowItemBean = RecordOf<typeof ContractShowItemBean>

export const ContractProduct = record({
  code: text,
  specCode: text,
  productName: text,
  specification: text,
  price: text,
  specPrice: text,
  amount: text,
  money: text,
  showImage: text,
})
export type ContractProduct = RecordOf<typeof ContractProduct>

/** A payment for a contract. */
export const ContractTrade = record({
  customerName: text,
  depositorName: text,
  typeName: text,
  money: text,
  date: text,
})
export type ContractTrade = RecordOf<typeof ContractTrade>

/** A note of what was done about a contract. */
export const ContractDating = record({
  id: integer,
  companyId: at('company_id', integer),
  customerId: at('customer', wholeNumber),
  contractStatus: text,
  avatarTitle: text,
  actor: text,
  recordContent: text,
  customerName: text,
  recordDate: text,
  statusColor: text,
  statusBackground: text,
})
export type ContractDating = RecordOf<typeof ContractDating>
