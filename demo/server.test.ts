import { once } from 'node:events'
import { request } from 'node:http'
import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest'
import { type DemoServer, serve } from './main'

let server: DemoServer
let token: string

beforeAll(async () => {
  server = await serve({ now: () => Date.parse('2026-06-15T12:00:00') })
  token = await signIn('demo')
})
afterAll(() => server.close())
beforeEach(() => server.reset())

let time = 1_700_000_000_000
/** Of another moment each time, as no two requests are the same. */
function signed() {
  const appApiSendTime = String(time++)
  return { appApiSendTime, appApiSignature: signatureOf(appApiSendTime) }
}

function signatureOf(time: string) {
  return bytesToHex(md5(utf8ToBytes(`appApiSendTime=${time}&appApiKey=abcdefgh`)))
}

async function send(path: string, form: string | Record<string, string> = {}, authorization = token) {
  const body = new URLSearchParams(form)
  for (const [name, value] of Object.entries(signed())) if (!body.has(name)) body.append(name, value)
  return fetch(`${server.url}/api/${path}`, { method: 'POST', body, headers: { authorization } })
}

const ask = async (path: string, form?: string | Record<string, string>, authorization = token) =>
  (await send(path, form, authorization)).json()

async function signIn(user_name: string) {
  const { token_type, access_token } = await ask('login', { user_name, password: 'velmoro' }, '')
  return `${token_type} ${access_token}`
}

describe('who may ask', () => {
  test('a wrong signature is refused in words, a wrong or ended token with 401', async () => {
    const unsigned = await send('v1/profile', { appApiSignature: signatureOf('1') })
    expect([unsigned.status, (await unsigned.json()).status]).toEqual([200, 'error'])

    expect((await send('v1/profile', {}, 'Bearer nobody')).status).toBe(401)
    const own = await signIn('seller')
    expect((await ask('v1/profile', {}, own)).name).toBe('林晓雯')
    await send('logout', {}, own)
    expect((await send('v1/profile', {}, own)).status).toBe(401)
  })

  test('a change that the browser repeats is made once, and told as at first', async () => {
    const note = {
      ...signed(),
      id: '7',
      comment: '电话未接',
      contact: '1',
      status: 'potential',
      date: '2026-06-15 10:00',
    }
    const answers = [await ask('v1/dating/store', note), await ask('v1/dating/store', note)]
    expect(answers).toEqual([expect.objectContaining({ status: 'success' }), answers[0]])
    const { lists } = await ask('v1/dating/getDatings', { objectType: 'customer', objectID: '7' })
    expect(lists.filter(({ desc }: { desc: string }) => desc === note.comment)).toHaveLength(1)
  })

  test('a registration that the browser repeats signs the same user in', async () => {
    const fields = {
      user_name: 'newcomer',
      password: 'velmoro',
      spec_id: '1',
      mobile: '13800000000',
      captcha: '123456',
    }
    const form = { ...signed(), ...fields }
    const answers = [await ask('register', form, ''), await ask('register', form, '')]
    expect(answers).toEqual([expect.objectContaining({ token_type: 'Bearer' }), answers[0]])
    expect(await ask('register', fields, '')).toMatchObject({ status: 'error', message: '该用户名已被注册' })
  })

  test('a picture comes back under the address that its upload names, where no script would run', async () => {
    const body = new FormData()
    body.append('file', new File(['picture'], 'me.png', { type: 'image/png' }))
    const headers = { authorization: token }
    const answer = await fetch(`${server.url}/api/upload/avatars/picture`, { method: 'POST', body, headers })
    const { pathname, url } = await answer.json()
    const picture = await fetch(url)
    expect(await picture.text()).toBe('picture')
    expect(picture.headers.get('content-security-policy')).toBe('sandbox')

    await send('v1/auth/user/profileSave', { avatar_location: pathname })
    expect((await ask('v1/profile')).avatar).toBe(url)
  })

  test('an attachment that is no picture is refused in the words that its form reads', async () => {
    const body = new FormData()
    for (const [name, value] of Object.entries(signed())) body.append(name, value)
    body.append('image', new File(['<svg/>'], 'me.svg', { type: 'image/svg+xml' }))
    const headers = { authorization: token }
    const answer = await fetch(`${server.url}/api/v1/cash/invoice/uploadFile`, { method: 'POST', body, headers })
    expect(await answer.json()).toEqual({ success: false, message: expect.stringContaining('请选择图片') })
  })

  test.each<[what: string, path: string, request: RequestInit, status: number]>([
    ['a broken address', 'v1/%E0%A4%A', { body: '' }, 400],
    [
      'a broken upload',
      'upload/avatars/picture',
      { headers: { 'content-type': 'multipart/form-data' }, body: 'x' },
      400,
    ],
  ])('%s is turned away', async (_, path, request, status) => {
    const answer = await fetch(`${server.url}/api/${path}`, { method: 'POST', ...request })
    expect(answer.status).toBe(status)
    expect(answer.headers.get('content-security-policy')).toContain("frame-ancestors 'self'")
  })

  test('too large an upload is turned away before it comes', async () => {
    const headers = { 'content-length': 30 * 1024 * 1024 }
    const upload = request(`${server.url}/api/upload/avatars/picture`, { method: 'POST', headers })
    upload.flushHeaders()
    const [answer] = await once(upload, 'response')
    upload.destroy()
    expect(answer.statusCode).toBe(413)
  })

  test('blanks belong to a password, and a birthday can be taken back', async () => {
    const save = (fields: Record<string, string>) => ask('v1/auth/user/profileSave', fields)
    const change = { updateType: 'password' }
    expect((await save({ ...change, oldPassword: 'velmoro', password: ' a b ' })).status).toBe('success')
    expect((await save({ ...change, oldPassword: 'a b', password: 'c' })).status).toBe('error')
    expect((await save({ ...change, oldPassword: ' a b ', password: 'c' })).status).toBe('success')
    await save({ birthday: '' })
    expect((await ask('v1/auth/user/profile')).data.birthday).toBe('')
  })
})

test('forms are read in both encodings', async () => {
  await send('v1/permissions', 'name=%E7%8E%8B+%26&ids=%5B1%2C+2%5D&empty=')
  await send('v1/permissions', 'ids%5B%5D=1&ids%5B%5D=2&rows%5B0%5D%5Bname%5D=a&value[to]=3&value%5Bby%5D%5B%5D=4')
  const [first, second] = server.requests.map(({ fields: { appApiSendTime, appApiSignature, ...fields } }) => fields)
  expect(first).toEqual({ name: '王 &', ids: '[1, 2]', empty: '' })
  expect(second).toEqual({ ids: ['1', '2'], rows: [{ name: 'a' }], value: { to: '3', by: ['4'] } })

  const inPieces = { method: 'POST', body: new Blob(['name=a']).stream(), duplex: 'half' }
  await fetch(`${server.url}/api/v1/permissions`, inPieces as RequestInit)
  expect(server.requests.at(-1)?.fields).toEqual({ name: 'a' })
})

test('a path can be refused, broken off and calmed, and the server can go away and come back', async () => {
  server.behave('v1/profile', { refuse: '请稍后再试', times: 1 })
  expect(await ask('v1/profile')).toEqual({ status: 'error', message: '请稍后再试' })
  expect((await ask('v1/profile')).name).toBe('陈思远')

  server.behave('*', { breakOff: true })
  await expect(send('v1/profile')).rejects.toThrow()
  server.calm()
  await server.close()
  await expect(send('v1/profile')).rejects.toThrow()
  await server.restart()
  expect((await send('v1/profile')).status).toBe(200)
  server.expireTokens()
  expect((await send('v1/profile')).status).toBe(401)
  token = await signIn('demo')
})

type Row = Record<string, string>

test.each<{ path: string; query: Record<string, string>; isMatch(row: Row): boolean }>([
  {
    path: 'v1/customer/client',
    query: { dataIndex: 'contactedDate', order: 'asc', status: 'potential' },
    isMatch: ({ status }) => status === 'potential',
  },
  {
    path: 'v1/customer/search',
    query: { dataIndex: 'assignedDate', order: 'desc', name: '杭州' },
    isMatch: ({ name }) => name.includes('杭州'),
  },
  {
    path: 'v1/contract/contracts',
    query: { dataIndex: 'signedDate', order: 'desc', signedDate: '[null, 2026-06-11 00:00:00.000]' },
    isMatch: ({ signedDate }) => signedDate <= '2026-06-11',
  },
])('$path pages to its end without a double or a hole, in order and filtered', async ({ path, query, isMatch }) => {
  const rows: Row[] = []
  const { lists, pagination } = await ask(path, { ...query, page: '1', pageSize: '1000' })
  for (let page = 1; rows.length < pagination.total; page++) {
    const answer = await ask(path, { ...query, page: String(page), pageSize: '7' })
    expect(answer.pagination).toEqual({ page: page - 1, pageSize: 7, total: pagination.total })
    rows.push(...answer.lists)
  }
  expect(rows).toEqual(lists)
  expect(new Set(rows.map(({ id }) => id)).size).toBeGreaterThan(14)
  expect(rows.every(isMatch)).toBe(true)

  const values = rows.map((row) => row[query.dataIndex])
  expect(values).toEqual(query.order === 'asc' ? values.toSorted() : values.toSorted().reverse())
})

test('a customer whom a colleague has claimed first stays with the colleague', async () => {
  const pool = await ask('v1/customer/public')
  const [{ id, name }] = pool.lists
  const colleague = await signIn('wangwei')
  expect((await ask('v1/customer/receive', { ids: `[${id}]` }, colleague)).status).toBe('success')

  expect(await ask('v1/customer/receive', { ids: id })).toEqual({ status: 'error', message: `“${name}”已被王伟认领` })
  expect((await ask('v1/customer/public')).pagination.total).toBe(pool.pagination.total - 1)
  expect((await ask('v1/customer/client', {}, colleague)).lists[0].name).toBe(name)
})

test('a seller may not do what only others have the permission for', async () => {
  const seller = await signIn('seller')
  const [{ id }] = (await ask('v1/customer/public')).lists
  expect((await ask('v1/customer/receive', { ids: id }, seller)).message).toContain('没有这项操作的权限')
  expect((await ask('v1/sales/purchase', { openid: '1' }, seller)).message).toContain('没有这项操作的权限')
  expect((await ask('v1/customer/destroy/1', {}, seller)).message).toContain('其他同事负责')
})

test('a new contract waits for approval, comes back as it was entered and changes the boards', async () => {
  const boards = () => Promise.all(['v1/customer/overview', 'v1/contract/getCountTrend'].map((path) => ask(path)))
  const [before, days] = await boards()
  const [customer] = (await ask('v1/customer/signing')).lists
  const stored = await ask('v1/contract/store', {
    ...{ customer: customer.id, name: '门禁合同', code: '20260615', amount: '2560.00', signedBy: '1', payment: '2' },
    ...{ signedDate: '2026-06-15 12:00:00.000', begin: '2026-06-16 00:00:00.000', end: '2026-07-16 00:00:00.000' },
    ...{ 'productDetails[0][item]': '1', 'productDetails[0][models]': '11', 'productDetails[0][saleNum]': '2' },
    ...{ 'productDetails[0][salePrice]': '1280.00', 'contractFile[0][name]': '合同.png' },
  })
  expect(stored.status).toBe('success')
  const [after, later] = await boards()
  expect(after.contractCount).toBe(before.contractCount + 1)
  // It begins on the 16th.
  expect(later.data[15].count).toBe(days.data[15].count + 1)

  const [{ id }] = (await ask('v1/contract/pending')).lists
  const { data } = await ask(`v1/contract/detail/${id}`)
  expect(data).toMatchObject({ name: '门禁合同', amount: 2560, begin: '2026-06-16', canAudit: true })
  expect(data.custom).toEqual({ payment: '2', contractFile: [{ name: '合同.png' }] })
  expect((await ask('v1/contract/getProduct', { contract: id })).lists[0]).toMatchObject({
    amount: '2',
    money: '2560.00',
  })

  await ask('v1/contract/updateAudit', { id, finding: '1', opinion: '同意' })
  expect((await ask(`v1/contract/detail/${id}`)).data.statusName).toBe('审核通过')
  expect((await ask('v1/system/message')).lists[0].content).toContain('审核通过')
})

test('each tab of the best customer, and of its largest contract and order, has several pages', async () => {
  const total = async (path: string, form: Record<string, string>) => (await ask(path, form)).pagination.total
  const { lists } = await ask('v1/customer/signing', { pageSize: '100' })
  const ordersOf = (row: Row) => Number(row.orderCount)
  const id = String(lists.toSorted((a: Row, b: Row) => ordersOf(b) - ordersOf(a))[0].id)
  const contracts = (await ask('v1/contract/getContract', { customer: id, status: 'normal', pageSize: '100' })).lists
  const orders = (await ask('v1/porder/getOrderLists', { customer_id: id, status: 'partial', pageSize: '100' })).lists
  const most = async (path: string, field: string, rows: readonly Row[]) =>
    Math.max(...(await Promise.all(rows.map((row) => total(path, { [field]: row.id })))))

  const totals = await Promise.all([
    total('v1/dating/getDatings', { objectID: id }),
    total('v1/office/trip/getEgress', { customer_id: id }),
    total('v1/contract/getContract', { customer: id }),
    total('v1/porder/getOrderLists', { customer_id: id }),
    total('v1/cash/invoice/list', { customerId: id }),
    most('v1/contract/getProduct', 'contract', contracts),
    most('v1/contract/trades', 'contract', contracts),
    most('v1/contract/invoices', 'contract', contracts),
    most('v1/contractRecord/record', 'contract', contracts),
    most('v1/sales/getOrdersProduct', 'orderID', orders),
    most('v1/sales/getDeliverOrder', 'orderID', orders),
    most('v1/porder/getPurchaseDemand', 'objectID', orders),
  ])
  expect(totals.filter((rows) => rows <= 10)).toEqual([])
})

test('a contract that may be invoiced accepts its whole amount, once', async () => {
  const { lists } = await ask('v1/contract/contracts', { pageSize: '100' })
  const { id, customer, amount } = lists.find(({ canInvoice }: { canInvoice: boolean }) => canInvoice)
  const invoice = { contract: id, customerId: customer, money: amount }
  expect((await ask('v1/cash/invoice/create', invoice)).status).toBe('success')
  expect((await ask('v1/cash/invoice/create', invoice)).status).toBe('error')
})

test('an order that is saved without its own fields keeps them', async () => {
  const [{ id }] = (await ask('v1/sales/sales', { status: 'pending' })).lists
  const { customerId, finishedDate, taxed, settlement, customApp } = await ask(`v1/sales/getPorder/${id}`)
  const goods = JSON.stringify([{ product: 1, amount: 3, price: '1.10' }])
  const save = (own: Record<string, string>) =>
    ask('v1/sales/update', { id, customerId, finishedDate, taxed, settlement, goods, ...own })
  await save({})
  expect(await ask(`v1/sales/getPorder/${id}`)).toMatchObject({ customApp, money: '3.30' })
  await save({ address: '新地址' })
  expect((await ask(`v1/sales/getPorder/${id}`)).customApp).toEqual({ address: '新地址', manual: customApp.manual })
})

test('two specifications of one product are two lines of an order, each with its own code', async () => {
  const [customer] = (await ask('v1/customer/signing')).lists
  const goods = [11, 12].map((spec_id) => ({ spec_id, product: 1, amount: 1, price: '1280.00' }))
  await ask('v1/sales/store', { customerId: customer.id, finishedDate: '2026-06-20', goods: JSON.stringify(goods) })
  const [{ id }] = (await ask('v1/sales/sales')).lists
  const { data } = await ask(`v1/sales/getPorderOrders/${id}`)
  expect(data.map(({ code }: Row) => code)).toEqual(['HM11001-1', 'HM11001-2'])
})

test('an order is sent in parts, never more than was ordered', async () => {
  const [{ id }] = (await ask('v1/sales/sales', { status: 'pending' })).lists
  const ship = async (share: number) => {
    const { orders, openid } = await ask(`v1/sales/getDistribution/${id}`)
    const batchs = orders.map(({ id, amount, exist }: { id: number; amount: string; exist: number }) => ({
      id,
      demand: Math.ceil((Number(amount) - exist) * share),
    }))
    return ask('v1/sales/distribution', { openid, batchs: JSON.stringify(batchs), address: '仓库', user: '1' })
  }
  const status = async () => (await ask(`v1/sales/getPorder/${id}`)).status

  expect((await ship(2)).message).toBe('配货数量超额')
  await ship(0.5)
  expect(await status()).toBe('部分发货')
  expect((await ask(`v1/sales/complete/${id}`)).message).toContain('未发货')
  await ship(1)
  expect(await status()).toBe('已发货')
  expect((await ask('v1/sales/getDeliverOrder', { orderID: id })).pagination.total).toBe(2)
})
