import { expect, test } from 'vitest'
import { getPublic, receive } from '../api/customer'
import { context, withSampleCompany } from '../api/testing'
import { install } from '../common/surface'
import type { Choices } from '../components/list/choices'
import { ListQueryAction, type ListQueryState } from '../components/list/list_query'
import type { ListState } from '../components/list/paging'
import { TickAction } from '../components/list/ticks'
import type { AnyPage, Page } from '../framework/component'
import type { Arguments, Navigator } from '../framework/navigator'
import { PageStore } from '../framework/page_store'
import {
  ContractAllotPage,
  ContractDatingListPage,
  ContractPage,
  ContractPendingPage,
} from './contract_page/list_page/page'
import { ClientPage } from './customer/client_page/page'
import { DatingPage } from './customer/dating_page/page'
import { PublicPage } from './customer/public_page/page'
import { SearchPage } from './customer/search_page/page'
import { SigningPage } from './customer/signing_page/page'
import { ProductPage } from './product_page/commponents/productList/page'
import { SalePage } from './sale_page/commponents/saleList/page'

const company = withSampleCompany()

const newest = { pageSize: '10', dataIndex: 'id', order: 'desc', page: '1' }
const byAssignment = { pageSize: '10', dataIndex: 'assignedDate', order: 'desc', page: '1', name: '' }

test.each<[title: string, page: AnyPage, args: Arguments, path: string, fields: object]>([
  ['own', ClientPage, { seven: false }, 'customer/client', byAssignment],
  ['soon lost', ClientPage, { three: true, seven: true }, 'customer/client', { ...byAssignment, date: '3' }],
  ['lost in a week', ClientPage, { seven: true }, 'customer/client', { ...byAssignment, date: '7' }],
  ['signed', SigningPage, {}, 'customer/signing', byAssignment],
  ['pool', PublicPage, {}, 'customer/public', byAssignment],
  ['found', SearchPage, {}, 'customer/search', byAssignment],
  ['follow-ups', DatingPage, {}, 'dating/datingList', { ...newest, name: '' }],
  ['contracts', ContractPage, {}, 'contract/contracts', { ...newest, name: '' }],
  ['contracts to approve', ContractPendingPage, {}, 'contract/pending', newest],
  ['contracts to hand over', ContractAllotPage, {}, 'contract/allot', { ...newest, name: '' }],
  ['contract follow-ups', ContractDatingListPage, {}, 'contractRecord/record', { ...newest, name: '' }],
  ['orders', SalePage, {}, 'sales/sales', { ...newest, name: '' }],
  ['products', ProductPage, {}, 'product/list', { ...newest, name: '' }],
])('%s: what a fresh list asks for first', async (_, page, args, path, fields) => {
  company.server.reset()
  const store = new PageStore(page as Page<{ lists: readonly unknown[] }>, args, {} as Navigator)
  store.start()
  await expect.poll(() => store.root.state.lists).not.toEqual([])
  store.close()
  const request = company.server.requests.find((each) => each.path === `v1/${path}`)
  const { appApiSendTime, appApiSignature, ...asked } = request!.fields
  expect(asked).toEqual(fields)
})

test.each(
  Object.entries<AnyPage>({
    ClientPage,
    SigningPage,
    PublicPage,
    DatingPage,
    ContractPage,
    ContractAllotPage,
    ContractDatingListPage,
    SalePage,
    ProductPage,
  }),
)('%s: each filter reaches the server, which finds nothing of nobody or of the year 2099', async (_, page) => {
  const open = () => new PageStore(page as Page<ListState<unknown> & ListQueryState>, {}, {} as Navigator)
  const { filterConditions } = open().root.state
  const found = filterConditions.map(async ({ type, title, value }) => {
    const store = open()
    const { root } = store
    const searchParams = { [value]: type === 'date' ? ['2099-01-01', null] : 'nobody' }
    await root.dispatch(ListQueryAction.changeFilter({ searchParams, selectIndex: {} }))
    store.start()
    await expect.poll(() => root.state.controller.isAnswered).toBe(true)
    store.close()
    return [title, root.state.lists.length]
  })
  expect(await Promise.all(found)).toEqual(filterConditions.map(({ title }) => [title, 0]))
})

test('choices that could not be fetched are asked for when the filter opens, and no others', async () => {
  company.server.reset()
  company.server.behave('v1/auth/user/getSalesman', { status: 500, times: 1 })
  const asked = () => company.server.requests.map(({ path }) => path).filter((path) => !path.includes('client'))
  const store = new PageStore(ClientPage, {}, {} as Navigator)
  store.start()
  const [states, salesmen] = store.root.state.filterConditions.map(({ children }) => children as Choices)
  await expect.poll(() => [states.list?.length, salesmen.isBusy]).toEqual([5, false])
  expect(salesmen.list).toBeUndefined()
  company.server.reset()
  store.root.state.dropdownMenuController.show(1)
  await expect.poll(() => salesmen.list).toBeDefined()
  store.root.state.dropdownMenuController.hide()
  expect(asked()).toEqual(['v1/auth/user/getSalesman'])
  store.close()
})

test('customers whom somebody else has claimed lose their ticks at the first refusal, and no others do', async () => {
  company.server.reset()
  install({ dialog: async (_, { buttons }) => buttons.indexOf('确定') })
  const store = new PageStore(PublicPage, {}, {} as Navigator)
  const { root } = store
  const found = async (name: string) => (await getPublic(context, { name })).lists!
  const [lost, free] = await found('宁波')
  const [lostInSight, freeInSight] = await found('杭州')
  const ticked = [lost, free, lostInSight, freeInSight]
  root.state.searchController.text = '杭州'
  store.start()
  await expect.poll(() => root.state.lists).toContainEqual(lostInSight)
  for (const row of ticked) await root.dispatch(TickAction.change(row))
  for (const { id } of [lost, lostInSight]) await receive(context, { ids: id })

  company.server.behave('*', { status: 500 })
  await root.dispatch(TickAction.act('认领'))
  expect(root.state.ticked).toEqual(ticked)
  company.server.calm()
  await root.dispatch(TickAction.act('认领'))
  expect(root.state.ticked).toEqual([free, freeInSight])
  await root.dispatch(TickAction.act('认领'))
  expect(root.state.ticked).toEqual([])
  store.close()
})
