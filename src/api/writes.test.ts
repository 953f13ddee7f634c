import { beforeEach, expect, test } from 'vitest'
import type { Contact } from '../model/customer'
import type { JsonMap } from '../model/record'
import * as contract from './contract'
import * as customer from './customer'
import * as loginedInfo from './logined_info'
import * as main from './main'
import * as office from './office'
import * as sales from './sales'
import { context, isRead, namesOf, withSampleCompany } from './testing'

const company = withSampleCompany()
beforeEach(() => company.server.reset())

// Customer 7 is one of `demo`, 229 a signed one, and 300 lies in the pool.
const own = { id: 7 }
const signed = 229
const pooled = 300

const from = new Date(2024, 4, 16, 9)
const to = new Date(2024, 4, 16, 10)
const trip = {
  customer_id: own.id,
  type: 'egress',
  name: '拜访',
  from: '杭州',
  begin: from,
  end: to,
  start: from,
  finish: to,
}
const schedule = { title: '周会', detailed: '', str_time: from, end_time: to, level: '1', status: 'open' }
const contact = { realname: '王芳', mobile: '13900001111' }
const bank = { phone: '1', registedAddress: '1', bankName: '1', bankAccount: '1' }
const title = { customer: own.id, invoiceTitle: '禾木', taxNumber: '91330', ...bank }
const goods = JSON.stringify([{ spec_id: null, amount: '2', money: '20.0', product: 1, price: '10' }])
const order = { customerId: signed, finishedDate: to, taxed: '1', settlement: '1', money: '20.0', goods }
const paper = { code: 'HT-1', name: '新合同', signedBy: 1, signedDate: from, begin: from, end: to }
const product = { item: 1, models: 0, saleNum: 2, salePrice: 10 }
const picture = new File(['picture'], 'me.png', { type: 'image/png' })

const query = { pageSize: '1', page: '1' }
const contractIn = async (status: string) =>
  (await contract.getMyContracts(context, { ...query, status })).lists?.[0] ?? own
const orderIn = async (status: string) => (await sales.getSalesList(context, { ...query, status })).lists?.[0].id ?? 0

/** The body of a form that wants one piece of an order's first open line. */
const demandOf = (form: unknown) => {
  const { orders, openid } = form as { readonly orders: readonly JsonMap[]; readonly openid: string }
  return { openid, batchs: JSON.stringify(orders.slice(0, 1).map((line) => ({ ...line, demand: 1 }))) }
}

const success = expect.objectContaining({ status: 'success' })

const writes: Record<string, readonly [call: () => Promise<unknown>, result: unknown]> = {
  'contract.assignContract': [() => contract.assignContract(context, { allotTo: 2, ids: [1, 2] }), success],
  'contract.deleteContract': [async () => contract.deleteContract(context, (await contractIn('pending')).id), success],
  'contract.editContract': [
    async () => contract.editContract(context, { ...paper, id: (await contractIn('pending')).id }),
    success,
  ],
  'contract.storeContract': [
    () => contract.storeContract(context, { ...paper, customer: signed, amount: '20.0', productDetails: [product] }),
    success,
  ],
  'contract.storeContractInvoice': [
    async () =>
      contract.storeContractInvoice(context, { ...title, contract: (await contractIn('pass')).id, money: '1' }),
    success,
  ],
  'contract.storeContractPending': [
    async () =>
      contract.storeContractPending(context, { id: (await contractIn('pending')).id, finding: '1', opinion: '好' }),
    success,
  ],
  'contract.storeContractRecord': [
    () => contract.storeContractRecord(context, { id: 1, customer: signed, recordContent: '已联系', date: from }),
    success,
  ],
  'contract.uploadContractFile': [
    () => contract.uploadContractFile(context, picture, '合同.png'),
    expect.objectContaining({ success: true, name: '合同.png', type: 'png' }),
  ],
  'customer.addDatingStore': [
    async () => {
      const [{ id }] = (await customer.getContacts(context, own.id)) as readonly Contact[]
      return customer.addDatingStore(context, { ...own, comment: '已联系', contact: id, date: from, status: 'quoted' })
    },
    success,
  ],
  'customer.addInvoice': [() => customer.addInvoice(context, title), success],
  'customer.deleteContact': [() => customer.deleteContact(context, 1), success],
  'customer.deleteCustomer': [() => customer.deleteCustomer(context, own.id), success],
  'customer.editContact': [() => customer.editContact(context, { ...contact, id: 1 }), success],
  'customer.intoCommunal': [() => customer.intoCommunal(context, { ids: own.id }), success],
  'customer.keep': [() => customer.keep(context, own), success],
  'customer.noKeep': [() => customer.noKeep(context, own), success],
  'customer.receive': [() => customer.receive(context, { ids: [pooled, pooled + 1] }), success],
  'customer.storeContact': [() => customer.storeContact(context, { ...contact, customerId: own.id }), success],
  'customer.storeCustom': [
    () => customer.storeCustom(context, { ...contact, name: '新客户', status: 'potential' }),
    success,
  ],
  'customer.transferCustomer': [
    () => customer.transferCustomer(context, { ids: [pooled], value: { assignedto: 2, desc: '手机操作分配' } }),
    success,
  ],
  'customer.updateCustom': [
    () => customer.updateCustom(context, { ...own, name: '新名称', status: 'quoted' }),
    { code: 0, status: 'success', message: expect.any(String) },
  ],
  'customer.updateInvoice': [() => customer.updateInvoice(context, { ...title, ...own }), success],
  'loginedInfo.saveUserProfile': [() => loginedInfo.saveUserProfile(context, { real_name: '陈思' }), success],
  'loginedInfo.uploadAvatar': [
    () => loginedInfo.uploadAvatar(context, picture),
    { pathname: expect.any(String), url: expect.stringContaining('http') },
  ],
  'main.updateMessage': [() => main.updateMessage(context, 100), success],
  'office.clockTrip': [
    async () => {
      const [{ id }] = (await office.getEgressList(context, query)).lists!
      return office.clockTrip(context, { id, to: '杭州', distance: '12.0' })
    },
    success,
  ],
  'office.deleteSchedule': [() => office.deleteSchedule(context, 1), success],
  'office.deleteTrip': [() => office.deleteTrip(context, 1), success],
  'office.editSchedule': [() => office.editSchedule(context, { ...schedule, id: 1 }), success],
  'office.storeSchedule': [() => office.storeSchedule(context, schedule), success],
  'office.storeTrip': [() => office.storeTrip(context, trip), success],
  'office.updateTrip': [() => office.updateTrip(context, { ...trip, id: 3 }), success],
  'sales.complete': [async () => sales.complete(context, await orderIn('shipped')), success],
  'sales.createSale': [() => sales.createSale(context, order), success],
  'sales.delete': [async () => sales.delete(context, await orderIn('pending')), success],
  'sales.distributionStore': [
    async () => {
      const form = await sales.getSaleDistribution(context, await orderIn('pending'))
      return sales.distributionStore(context, { ...demandOf(form), address: '杭州', user: 1 })
    },
    success,
  ],
  'sales.purchaseStore': [
    async () => {
      const form = await sales.getSalePurchase(context, await orderIn('pending'))
      return sales.purchaseStore(context, { ...demandOf(form), user: 1 })
    },
    success,
  ],
  'sales.updateSale': [async () => sales.updateSale(context, { ...order, id: await orderIn('pending') }), success],
  // The last one: nobody is signed in any more.
  'loginedInfo.loginOut': [() => loginedInfo.loginOut(context), true],
}

test.each(Object.entries(writes))('%s', async (_, [call, result]) => {
  expect(await call()).toEqual(result)
})

test('every write has been called', () => {
  const areas = { contract, customer, loginedInfo, main, office, sales }
  expect(Object.keys(writes).sort()).toEqual(namesOf(areas, (name) => !isRead(name)))
})
