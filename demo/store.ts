import { randomUUID } from 'node:crypto'
import type { Upload } from './records'
import { Refusal } from './refusal'
import { sampleContracts } from './sample/contracts'
import { sampleCustomers } from './sample/customers'
import { sampleOffice } from './sample/office'
import { sampleOrders } from './sample/orders'
import { samplePeople } from './sample/people'
import { sampleProducts } from './sample/products'

export interface CompanyOptions {
  /** How many customers `demo` has. */
  readonly customers: number
  readonly now: () => number
}

export type Company = ReturnType<typeof createCompany>

/** Everything that the sample company knows. It lives in memory and ends with the server. */
export function createCompany({ customers: count, now }: CompanyOptions) {
  const time = now()
  const users = samplePeople()
  const products = sampleProducts(time)
  const sales = sampleCustomers(time, count)
  const contracts = sampleContracts(time, sales.customers, products)
  const orders = sampleOrders(time, sales.customers, products)
  const office = sampleOffice(time, sales.customers)
  const followUps = sales.followUps.map(({ customer, date }) => ({ customer, createdAt: date }))
  // Customers came before anything was done about them.
  for (const { customer: id, createdAt } of [...followUps, ...contracts.contracts, ...orders.orders, ...office.trips]) {
    const customer = find(sales.customers, id)
    if (createdAt < customer.createdAt) customer.createdAt = createdAt
  }
  let lastId = 1_000_000
  return {
    now,
    name: '杭州禾木智能设备有限公司',
    users,
    products,
    ...sales,
    ...contracts,
    ...orders,
    ...office,
    uploads: new Map<string, Upload>(),
    /** Identifiers of later records are greater than those of all samples. */
    nextId: () => ++lastId,
  }
}

export function find<T extends { readonly id: number }>(rows: readonly T[], id: unknown): T {
  const row = rows.find((one) => one.id === Number(id))
  if (!row) throw new Refusal('该记录不存在或已被删除')
  return row
}

export function removeAll<T>(rows: T[], isGone: (row: T) => boolean) {
  rows.splice(0, rows.length, ...rows.filter((row) => !isGone(row)))
}

export const userName = ({ users }: Company, id: number) => users.find((user) => user.id === id)?.realName ?? ''

/** Keeps a picture and gives the path under which the server shows it. */
export async function keepUpload(company: Company, file: File) {
  const path = `/files/upload/${randomUUID()}`
  company.uploads.set(path, { type: file.type, content: await file.arrayBuffer() })
  return path
}
