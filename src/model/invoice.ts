import { integer, or, type RecordOf, record, text } from './record'

/** An invoice that has been requested or issued. */
export const Invoice = record({
  sn: text,
  status: text,
  statusColor: text,
  statusBackground: text,
  customerName: text,
  taxNumber: text,
  money: text,
  type: text,
  invoiceType: text,
  invoiceTitle: text,
  drawnDate: text,
  express: text,
  waybill: text,
})
export type Invoice = RecordOf<typeof Invoice>

const invoicingDetails = {
  invoiceTitle: text,
  taxNumber: text,
  id: integer,
  customerId: text,
  phone: text,
  registedAddress: text,
  type: or(text, '企业增值税普通发票'),
  invoiceType: or(text, '电子发票'),
  contractName: text,
  bankName: text,
  bankAccount: text,
  email: text,
  receivingAddress: text,
  addressee: text,
  receivingPhone: text,
  desc: text,
}

/** What a customer wants to see on its invoices. */
export const CustomerInvoice = record(invoicingDetails)
export type CustomerInvoice = RecordOf<typeof CustomerInvoice>

/** The same, with the contract and the amount that an invoice is asked for. */
export const ContractCustomerInvoice = record({ ...invoicingDetails, contract: text, money: text })
export type ContractCustomerInvoice = RecordOf<typeof ContractCustomerInvoice>
