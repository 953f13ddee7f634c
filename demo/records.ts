import type { CustomValues } from './custom'
import type { Fields } from './form'

export interface User {
  readonly id: number
  readonly name: string
  password: string
  realName: string
  mobile: string
  department: string
  authority: 'admin' | 'user'
  permissions: readonly string[]
  /** Path of an uploaded picture; without one the server draws the avatar. */
  avatar?: string
  profile: Record<string, string>
}

export interface Place {
  readonly address: string
  readonly lat: number
  readonly lon: number
}

export interface Customer {
  readonly id: number
  name: string
  /** One of the customer states; "signed" moves the customer to the signed list. */
  status: string
  signedStatus: string
  /** The salesperson in charge; 0 while the customer lies in the pool. */
  owner: number
  isKept: boolean
  createdAt: string
  assignedAt: string
  contactedAt: string
  readonly place: Place
  custom: CustomValues
  /** What invoices for this customer say, once somebody has entered it. */
  invoiceTitle?: InvoiceTitle
}

export type InvoiceTitle = Readonly<Record<string, string>>

export interface Contact {
  readonly id: number
  readonly customer: number
  realname: string
  mobile: string
  custom: CustomValues
}

/** What a salesperson did about a customer. */
export interface FollowUp {
  readonly id: number
  readonly customer: number
  readonly user: number
  readonly contact: number
  readonly status: string
  readonly comment: string
  readonly date: string
}

export interface ProductLine {
  readonly id: number
  readonly product: number
  /** The product's specification; 0 when it has none. */
  readonly spec: number
  readonly amount: number
  readonly price: number
}

export interface Contract {
  readonly id: number
  code: string
  name: string
  readonly customer: number
  amount: number
  signedBy: number
  allotTo: number
  signedDate: string
  begin: string
  end: string
  status: string
  readonly createdAt: string
  readonly lines: readonly ProductLine[]
  custom: CustomValues
  files: readonly Fields[]
}

export interface Payment {
  readonly id: number
  readonly contract: number
  readonly money: number
  readonly kind: string
  readonly date: string
}

export interface Invoice {
  readonly id: number
  readonly customer: number
  readonly contract: number
  readonly money: number
  readonly status: string
  readonly title: string
  readonly taxNumber: string
  readonly type: string
  readonly form: string
  readonly drawnDate: string
  readonly express: string
  readonly waybill: string
}

export interface ContractRecord {
  readonly id: number
  readonly contract: number
  readonly user: number
  readonly content: string
  readonly date: string
}

export interface OrderLine extends ProductLine {
  shipped: number
  requested: number
}

export interface Order {
  readonly id: number
  readonly orderNo: string
  customer: number
  readonly createdBy: number
  readonly createdAt: string
  finishedDate: string
  taxed: string
  settlement: string
  status: string
  custom: CustomValues
  lines: OrderLine[]
}

export interface Delivery {
  readonly id: number
  readonly order: number
  readonly address: string
  readonly express: string
  readonly waybill: string
  readonly lines: readonly ProductLine[]
}

/** A part of an order that has to be bought first. */
export interface Purchase {
  readonly id: number
  readonly order: number
  readonly line: ProductLine
  readonly buyer: number
  readonly status: string
}

interface Specification {
  readonly id: number
  readonly name: string
  readonly code: string
  readonly price: number
}

export interface Product {
  readonly id: number
  readonly name: string
  readonly code: string
  readonly category: number
  readonly price: number
  readonly stock: number
  readonly unit: string
  readonly createdAt: string
  readonly specs: readonly Specification[]
}

export interface Trip {
  readonly id: number
  readonly customer: number
  readonly user: number
  name: string
  from: string
  begin: string
  end: string
  desc: string
  /** Where and when the salesperson checked in; empty until then. */
  to: string
  clockedAt: string
  readonly createdAt: string
}

export interface Schedule {
  readonly id: number
  readonly user: number
  title: string
  detailed: string
  begin: string
  end: string
  level: string
  isOpen: boolean
}

export interface Message {
  readonly id: number
  readonly user: number
  readonly content: string
  readonly createdAt: string
  isRead: boolean
}

export interface Bulletin {
  readonly id: number
  readonly title: string
  readonly content: string
  readonly author: number
  readonly createdAt: string
  readonly status: string
  readonly isPinned: boolean
}

export interface Upload {
  readonly type: string
  readonly content: ArrayBuffer
}
