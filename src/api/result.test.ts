import { expect, test } from 'vitest'
import type { Context } from '../framework/component'
import { Refusal } from '../model/refusal'
import * as contract from './contract'
import * as customer from './customer'
import * as loginedInfo from './logined_info'
import * as main from './main'
import * as office from './office'
import * as product from './product'
import * as sales from './sales'
import { context, withSampleCompany } from './testing'

const company = withSampleCompany()

const refusal = { status: 'error', message: '该记录不存在' }
const rank = { num: '12单', money: '元' }

test.each<[what: string, call: () => Promise<unknown>, answer: unknown, result: unknown]>([
  ['a refused user is no user', () => loginedInfo.getUserInfo(context), refusal, undefined],
  ['a refused plan is no plan', () => loginedInfo.getCompany(context), refusal, undefined],
  ['refused figures are not zeros', () => main.getOverview(context), refusal, undefined],
  ['a user without any field is no user', () => loginedInfo.getUserInfo(context), { code: 200 }, undefined],
  ['a missing customer is not an empty one', () => customer.getDetail(context, 1), { data: null }, undefined],
  ['a missing contract is not an empty one', () => contract.getMyDetail(context, 1), { data: null }, undefined],
  ['an empty contract is none', () => contract.getMyDetail(context, 1), { data: [] }, undefined],
  ['a missing contact is not an empty one', () => customer.getShowContacts(context, 1), {}, undefined],
  ['a bare success is no visit', () => office.getTripShow(context, 1), { status: 'success', message: '' }, undefined],
  ['an empty list is no visit', () => office.getTripShow(context, 1), [], undefined],
  ['a status may be all there is', () => customer.getMyStatus(context, 1), { status: 'lost' }, { status: 'lost' }],
  ['an order without any field is none', () => sales.getSale(context, 1), { code: 200, status: 'success' }, undefined],
  [
    'refused contacts are not none',
    () => customer.getContacts(context, 1),
    { ...refusal, data: [] },
    new Refusal(refusal.message),
  ],
  ['a customer without contacts', () => customer.getContacts(context, 1), { status: 'success', data: null }, []],
  ['a company without fields of its own', () => customer.getCustoms(context), { status: 'success' }, []],
  ['the same, told by null alone', () => customer.getCustoms(context), { data: null }, []],
  ['no fields have come', () => customer.getCustoms(context), {}, undefined],
  ['a refused list is no empty list', () => customer.getClient(context, {}), refusal, { isRefused: true }],
  ['a list may come without its paging', () => customer.getClient(context, {}), { lists: [] }, { lists: [] }],
  [
    'paging that cannot be read costs no rows',
    () => customer.getClient(context, {}),
    { lists: '', pagination: { total: '很多' } },
    { lists: [] },
  ],
  [
    'a row that cannot be read costs no other',
    () => customer.getClient(context, {}),
    { lists: [{ id: 'c-7' }, { id: 8 }] },
    { lists: [expect.objectContaining({ id: 8 })] },
  ],
  ['rows of which none can be read', () => customer.getClient(context, {}), { lists: [{ id: 'c-7' }] }, {}],
  ['orders need both', () => sales.getSalesList(context, {}), { lists: [] }, {}],
  ['no permissions have come', () => loginedInfo.getMyPermissions(context), {}, undefined],
  ['no ranking has come', () => main.getRank(context), refusal, undefined],
  ['no bulletins have come', () => main.getBulletins(context), {}, undefined],
  ['there are no bulletins', () => main.getBulletins(context), { data: [] }, []],
  ['there is no total without an answer', () => contract.getMyProducts(context, {}), refusal, { isRefused: true }],
  [
    'a customer beyond the earth is not on the map',
    () => customer.getAreaList(context, {}),
    {
      data: [
        { name: '甲', lat: 30.2, lon: 1e21 },
        { name: '乙', lat: '30.2', lon: 120.1 },
      ],
    },
    [{ name: '乙', location: '', lat: 30.2, lon: 120.1 }],
  ],
  [
    'the plan stands behind the first colon',
    () => loginedInfo.getCompany(context),
    { total: '套餐：甲：乙' },
    { total: '甲：乙', endtime: '' },
  ],
  ['a plan without a colon', () => loginedInfo.getCompany(context), { total: 'A:B' }, { total: 'A:B', endtime: '' }],
  [
    'rankings lose their units',
    () => main.getRank(context),
    { data: [rank, { num: 12, money: 3.5 }, {}] },
    [
      { num: '12', money: '' },
      { num: '12', money: '3.5' },
      { num: '', money: '' },
    ].map((row) => expect.objectContaining(row)),
  ],
  ['no salespeople', () => contract.getMySalesman(context), { status: 'success', data: null }, undefined],
  ['no users', () => contract.getMyUsers(context), { users: 5, current: [1] }, undefined],
  ['nobody signs', () => contract.getMyUsers(context), { users: [], current: [0] }, { users: [] }],
  [
    'choices are texts',
    () => customer.getStatus(context, {}),
    { data: [{ label: 3, value: '三' }] },
    [{ label: '3', value: '三' }],
  ],
  [
    'the amount of the form holds over the saved one',
    () => contract.getMyContractCustomerInvoice(context, { customerId: '1', contract: '2', money: '3.0' }),
    { customerId: 9, money: '9' },
    expect.objectContaining({ customerId: '1', contract: '2', money: '3.0' }),
  ],
  [
    'a message for each field that is wrong',
    () => customer.storeContact(context, {}),
    { status: 'error', message: { realname: ['必填'], mobile: ['太短', '不是数字'] } },
    { code: 0, status: 'error', message: '必填,太短,不是数字' },
  ],
  [
    'a write that does not say how it went',
    () => contract.storeContract(context, {}),
    {},
    { code: 0, status: '', message: '' },
  ],
])('%s', async (_, call, answer, result) => {
  company.server.behave('*', { raw: JSON.stringify(answer), times: 1 })
  expect(await call()).toEqual(result)
})

const invoicingDetails = (context: Context, id: number) => contract.getMyCustomerInvoice(context, String(id))

const customsOf = (context: Context, _: number) => customer.getCustoms(context)
const signers = (context: Context, _: number) => contract.getMyUsers(context)
const statesOf = (context: Context, module: number) => customer.getStatus(context, { module })

test.each([
  invoicingDetails,
  customsOf,
  signers,
  statesOf,
  customer.getContacts,
  main.getProfitTrends,
  sales.getSaleDistribution,
  customer.getDetail,
  customer.getShowContacts,
  customer.getMyStatus,
  contract.getMyDetail,
  office.getTripShow,
  office.getDetail,
  sales.getSale,
  product.getProduct,
  product.getProductSpec,
  sales.getPorderOrders,
])('what a screen needs and the server refuses leaves its reason', async (read) => {
  for (const [message, shown] of [
    ['该记录不存在', '该记录不存在'],
    ['', '请重试！'],
  ]) {
    company.server.behave('*', { raw: JSON.stringify({ status: 'error', message }), times: 1 })
    expect(await read(context, 1)).toEqual(new Refusal(shown))
  }
})
