import { expect, test } from 'vitest'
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
  ['a missing customer is not an empty one', () => customer.getDetail(context, 1), { data: null }, undefined],
  ['a missing contract is not an empty one', () => contract.getMyDetail(context, 1), { data: null }, undefined],
  ['a missing contact is not an empty one', () => customer.getShowContacts(context, 1), {}, undefined],
  ['refused contacts are not none', () => customer.getContacts(context, 1), refusal, undefined],
  ['refused choices are not none', () => customer.getStatus(context, {}), refusal, undefined],
  ['refused form fields are not none', () => customer.getCustoms(context), refusal, undefined],
  ['a refused list is no empty list', () => customer.getClient(context, {}), refusal, {}],
  ['a list may come without its paging', () => customer.getClient(context, {}), { lists: [] }, { lists: [] }],
  ['orders need both', () => sales.getSalesList(context, {}), { lists: [] }, {}],
  ['no permissions have come', () => loginedInfo.getMyPermissions(context), {}, undefined],
  ['no ranking has come', () => main.getRank(context), refusal, undefined],
  ['no bulletins are an empty list', () => main.getBulletins(context), {}, []],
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
    { data: [rank, {}] },
    [
      { num: '12', money: '' },
      { num: '', money: '' },
    ].map((row) => expect.objectContaining(row)),
  ],
  ['no salespeople', () => contract.getMySalesman(context), { status: 'success', data: null }, {}],
  ['no users', () => contract.getMyUsers(context), { users: 5, current: [0] }, {}],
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
    { data: expect.objectContaining({ customerId: '1', contract: '2', money: '3.0' }) },
  ],
])('%s', async (_, call, answer, result) => {
  company.server.behave('*', { raw: JSON.stringify(answer), times: 1 })
  expect(await call()).toEqual(result)
})

test.each([
  customer.getDetail,
  customer.getShowContacts,
  customer.getMyStatus,
  contract.getMyDetail,
  office.getTripShow,
  office.getDetail,
  sales.getSale,
  product.getProduct,
])('a record that the server refuses leaves its reason', async (read) => {
  for (const [message, shown] of [
    ['该记录不存在', '该记录不存在'],
    ['', '请重试！'],
  ]) {
    company.server.behave('*', { raw: JSON.stringify({ status: 'error', message }), times: 1 })
    expect(await read(context, 1)).toEqual(new Refusal(shown))
  }
})
