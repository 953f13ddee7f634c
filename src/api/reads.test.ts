import { expect, test } from 'vitest'
import type { Context } from '../framework/component'
import { emptyPages, hasMore, listQuery, nextPage, type PagedState, withPage } from '../model/paged'
import type { PagedAnswer } from '../model/pagination'
import type { Fields } from '../service/form'
import * as bulletin from './bulletin'
import * as contract from './contract'
import * as customer from './customer'
import * as loginedInfo from './logined_info'
import * as main from './main'
import * as office from './office'
import * as product from './product'
import * as sales from './sales'
import { context, isRead, namesOf, withSampleCompany } from './testing'

withSampleCompany()

// The first 120 customers are those of `demo`. Number 229 is the one that buys most.
const own = 7
const invoiced = 229
// Of this order a part was sent and another has to be bought.
const partlySent = 81

const some = expect.any(String)
const options = expect.arrayContaining([{ label: '陈思远', value: '1' }])
const fieldsOfForm = expect.arrayContaining([expect.objectContaining({ component: some, label: some })])

type List = (context: Context, fields: Fields) => Promise<PagedAnswer<unknown>>

const lists: Record<string, readonly [list: List, fields?: Fields, length?: number]> = {
  'bulletin.getMyBulletins': [bulletin.getMyBulletins],
  'contract.getMyAllot': [contract.getMyAllot],
  'contract.getMyContracts': [contract.getMyContracts],
  'contract.getMyInvoices': [contract.getMyInvoices, { contract: 8 }],
  'contract.getMyPending': [contract.getMyPending],
  'contract.getMyProducts': [contract.getMyProducts, { contract: 1 }],
  'contract.getMyRecordList': [contract.getMyRecordList],
  'contract.getMyTrades': [contract.getMyTrades, { contract: 8 }],
  'customer.getClient': [customer.getClient, {}, 120],
  'customer.getContracts': [customer.getContracts, { customer: invoiced }],
  'customer.getCustomer': [customer.getCustomer],
  'customer.getDatingList': [customer.getDatingList],
  'customer.getDatings': [customer.getDatings, { objectID: own }],
  'customer.getMyInvoices': [customer.getMyInvoices, { customerId: invoiced }],
  'customer.getPublic': [customer.getPublic, {}, 60],
  'customer.getSales': [customer.getSales, { customer_id: invoiced }],
  'customer.getSigning': [customer.getSigning, {}, 40],
  'customer.getSignings': [customer.getSignings, {}, 40],
  'customer.queryRep': [customer.queryRep],
  'main.getSaleRanking': [main.getSaleRanking, { dataIndex: 'money' }],
  'main.getTeamRanking': [main.getTeamRanking, { dataIndex: 'money' }],
  'office.getEgressList': [office.getEgressList],
  'office.getMyMessage': [office.getMyMessage],
  'office.getSchedule': [office.getSchedule],
  'product.getProductsList': [product.getProductsList],
  'sales.getDeliverOrder': [sales.getDeliverOrder, { orderID: partlySent }],
  'sales.getProduct': [sales.getProduct],
  'sales.getPurchaseDemand': [sales.getPurchaseDemand, { objectID: partlySent }],
  'sales.getSaleOrder': [sales.getSaleOrder, { orderID: partlySent }],
  'sales.getSalesList': [sales.getSalesList],
}

test.each(Object.entries(lists))(
  '%s pages to its end without a double or a hole',
  async (_, [list, fields, length]) => {
    const query = { ...listQuery(), ...fields }
    const { lists: all = [] } = await list(context, { ...query, pageSize: 10_000 })
    expect(all.length).toBeGreaterThan(0)
    if (length) expect(all.length).toBe(length)

    const pageSize = Math.ceil(all.length / 4)
    let state: PagedState<unknown> = emptyPages
    for (let requests = 0; hasMore(state) && requests < 5; requests++) {
      state = withPage(state, await list(context, { ...query, pageSize, page: nextPage(state) }))
    }
    expect(state.lists).toEqual(all)
  },
)

const reads: Record<string, readonly [call: () => Promise<unknown>, result: unknown]> = {
  'contract.getCustoms': [() => contract.getCustoms(context), fieldsOfForm],
  'contract.getMyContractCustomerInvoice': [
    () => contract.getMyContractCustomerInvoice(context, { customerId: '229', contract: '13', money: '99.5' }),
    expect.objectContaining({ customerId: '229', contract: '13', money: '99.5', invoiceTitle: some }),
  ],
  'contract.getMyContractInvoiceDetail': [
    () => contract.getMyContractInvoiceDetail(context, '1'),
    expect.arrayContaining([expect.objectContaining({ productName: some, money: some })]),
  ],
  'contract.getMyCustomerInvoice': [
    () => contract.getMyCustomerInvoice(context, '7'),
    expect.objectContaining({ customerId: '7', invoiceType: '电子发票' }),
  ],
  'contract.getMyDetail': [
    () => contract.getMyDetail(context, '8'),
    {
      data: expect.objectContaining({ id: 8, name: some }),
      module: expect.arrayContaining([expect.objectContaining({ label: '状态', text: some, widgetType: 1 })]),
    },
  ],
  'contract.getMySalesman': [() => contract.getMySalesman(context), options],
  'contract.getMyUsers': [() => contract.getMyUsers(context), { users: options, current: [1] }],
  'customer.getAreaList': [
    () => customer.getAreaList(context, { lat: 30.27, lon: 120.15 }),
    expect.arrayContaining([expect.objectContaining({ lat: expect.any(Number) })]),
  ],
  'customer.getContactCustom': [() => customer.getContactCustom(context), fieldsOfForm],
  'customer.getContacts': [
    () => customer.getContacts(context, 1),
    expect.arrayContaining([{ id: 1, realname: some, mobile: some }]),
  ],
  'customer.getCustomerInvoiceByCustomer': [
    () => customer.getCustomerInvoiceByCustomer(context, { customerID: invoiced }),
    expect.objectContaining({ id: invoiced, invoiceTitle: some }),
  ],
  'customer.getCustoms': [() => customer.getCustoms(context), fieldsOfForm],
  'customer.getDetail': [
    () => customer.getDetail(context, own),
    expect.objectContaining({ name: some, ddCustom: expect.any(Object) }),
  ],
  'customer.getMyStatus': [
    () => customer.getMyStatus(context, invoiced),
    { status: 'signed', follow_status: expect.any(String) },
  ],
  'customer.getSalesmanUser': [() => customer.getSalesmanUser(context), options],
  'customer.getShowContacts': [
    () => customer.getShowContacts(context, 1),
    expect.objectContaining({ realname: some, mobile: some }),
  ],
  'customer.getStatus': [
    () => customer.getStatus(context, { module: 'customer', section: 'statusList' }),
    expect.arrayContaining([{ label: '已签约', value: 'signed' }]),
  ],
  'loginedInfo.getCompany': [() => loginedInfo.getCompany(context), { total: '专业版（50人）', endtime: some }],
  'loginedInfo.getMyBanners': [
    () => loginedInfo.getMyBanners(context),
    expect.arrayContaining([expect.stringContaining('http')]),
  ],
  'loginedInfo.getMyHomeMenus': [
    () => loginedInfo.getMyHomeMenus(context, { type: '' }),
    expect.arrayContaining([expect.objectContaining({ title: '我的客户', route: 'customerClient' })]),
  ],
  'loginedInfo.getMyMenus': [
    () => loginedInfo.getMyMenus(context, { type: 'crmMenu' }),
    expect.arrayContaining([
      { label: '客户管理', children: expect.arrayContaining([expect.objectContaining({ route: 'customerClient' })]) },
    ]),
  ],
  'loginedInfo.getMyPermissions': [
    () => loginedInfo.getMyPermissions(context),
    expect.arrayContaining(['Create Customer']),
  ],
  'loginedInfo.getUserInfo': [
    () => loginedInfo.getUserInfo(context),
    expect.objectContaining({ userId: 1, name: '陈思远', authority: 'admin' }),
  ],
  'loginedInfo.getUserProfile': [
    () => loginedInfo.getUserProfile(context),
    expect.objectContaining({ real_name: '陈思远', gender: some }),
  ],
  'main.getBulletins': [
    () => main.getBulletins(context),
    expect.arrayContaining([expect.objectContaining({ title: some, postedAt: some })]),
  ],
  'main.getCountTrends': [
    () => main.getCountTrends(context),
    expect.arrayContaining([{ day: '15', count: expect.any(Number) }]),
  ],
  'main.getOverview': [
    () => main.getOverview(context),
    expect.objectContaining({ statusCounts: expect.arrayContaining([expect.objectContaining({ title: '潜在客户' })]) }),
  ],
  'main.getProfitTrends': [
    () => main.getProfitTrends(context),
    expect.arrayContaining([{ day: '15', value: expect.any(Number) }]),
  ],
  'main.getRank': [
    () => main.getRank(context),
    expect.arrayContaining([
      expect.objectContaining({ rank: 1, num: expect.stringMatching(/^\d+$/), money: expect.stringMatching(/^\d+$/) }),
    ]),
  ],
  'office.getDetail': [() => office.getDetail(context, 1), expect.objectContaining({ id: 1, newStatus: 'open' })],
  'office.getTripShow': [() => office.getTripShow(context, 1), expect.objectContaining({ id: 1, customerName: some })],
  'product.getProduct': [
    () => product.getProduct(context, 1),
    expect.objectContaining({ id: 1, productSpec: expect.any(Array) }),
  ],
  'product.getProductCategory': [
    () => product.getProductCategory(context, { parent_id: 0 }),
    expect.arrayContaining([expect.objectContaining({ children: expect.any(Array) })]),
  ],
  'product.getProductSpec': [() => product.getProductSpec(context, 1), expect.any(Array)],
  'sales.getConfig': [
    () => sales.getConfig(context, { module: 'order', section: 'taxed' }),
    expect.arrayContaining([{ label: some, value: some }]),
  ],
  'sales.getCustoms': [() => sales.getCustoms(context), fieldsOfForm],
  'sales.getPermissionUsers': [() => sales.getPermissionUsers(context, 'Send Out'), options],
  'sales.getPorderOrders': [
    () => sales.getPorderOrders(context, partlySent),
    expect.arrayContaining([expect.objectContaining({ amount: some })]),
  ],
  'sales.getSale': [
    () => sales.getSale(context, partlySent),
    expect.objectContaining({ id: partlySent, customApp: expect.any(Object), createdAt: some }),
  ],
  'sales.getSaleDistribution': [
    () => sales.getSaleDistribution(context, partlySent),
    { isall: true, openid: String(partlySent), orders: expect.any(Array) },
  ],
  'sales.getSalePurchase': [
    () => sales.getSalePurchase(context, partlySent),
    { tz: true, openid: String(partlySent), orders: expect.any(Array) },
  ],
  'sales.getUser': [() => sales.getUser(context), options],
}

test.each(Object.entries(reads))('%s', async (_, [call, result]) => {
  expect(await call()).toEqual(result)
})

test('every read has been called', () => {
  const areas = { bulletin, contract, customer, loginedInfo, main, office, product, sales }
  expect(Object.keys({ ...lists, ...reads }).sort()).toEqual(namesOf(areas, isRead))
})
