import { expect, type Page, type Request } from '@playwright/test'
import type { DemoServer } from '../demo/main'
import {
  answer,
  ask,
  button,
  openMenu,
  openSignedIn,
  pressBack,
  searchFor,
  sentTo,
  showScreen,
  standsStill,
  test,
  touchesOn,
  turnTo,
} from './app'

const cards = (page: Page) => page.getByRole('article')
/** The name of the customer on a card. */
const nameOn = async (page: Page, card = 0) => (await cards(page).nth(card).getByRole('button').first().textContent())!

const namesOn = (page: Page) =>
  cards(page).evaluateAll((all) => all.map((card) => card.querySelector('button')!.textContent))

async function openList(page: Page, company: DemoServer, name: string, user?: string) {
  await openSignedIn(page, company, user)
  await openMenu(page, name)
  await expect(cards(page).first()).toBeVisible()
}

test('all customers come to the end, over a lost network, without a double or a hole', async ({ page, company }) => {
  test.slow()
  await openList(page, company, '我的客户')
  const sorting = { dataIndex: 'assignedDate', order: 'desc' }
  const { lists } = await ask(company, 'demo', 'v1/customer/client', { pageSize: '500', ...sorting })
  const expected = lists.map(({ name }: { name: string }) => name)
  expect(expected).toHaveLength(120)

  const seen = new Set<string>()
  const end = page.getByText('已加载全部')
  const failed = page.getByRole('button', { name: '加载失败' })
  for (let count = 10; count <= 120; count += 10) {
    await expect.poll(async () => (await cards(page).last().textContent())?.includes(expected[count - 1])).toBe(true)
    const names = await namesOn(page)
    expect(names).toEqual(expected.slice(expected.indexOf(names[0]), count))
    for (const name of names) seen.add(name)
    if (count === 30) company.behave('v1/customer/client', { breakOff: true })
    await cards(page).last().scrollIntoViewIfNeeded()
    if (count !== 30) continue
    await expect(failed).toBeVisible()
    company.calm()
    await failed.tap()
  }
  await expect(end).toBeVisible()
  expect([...seen]).toEqual(expected)
})

test('a list is searched, filtered and sorted at once', async ({ page, company }) => {
  await openList(page, company, '我的客户')
  await button(page, '筛选').tap()
  await button(page, '意向客户').tap()
  // The second tap of a double tap does not open the customer below.
  await button(page, '确定').dblclick()
  await button(page, '排序').tap()
  await button(page, '最后联系').dblclick()
  await button(page, '搜索').tap()
  await searchFor(page, '杭州')
  await expect(cards(page).filter({ hasNotText: '杭州' })).toHaveCount(0)
  await expect(cards(page).filter({ hasText: /^杭州.*意向客户/ })).toHaveCount(10)
  expect(sentTo(company, 'v1/customer/client').at(-1)).toMatchObject({
    dataIndex: 'contactedDate',
    sort: 'contactedDate',
    order: 'desc',
    name: '杭州',
  })

  await pressBack(page)
  for (const cell of ['搜索', '筛选', '排序']) await expect(button(page, cell)).toHaveAttribute('aria-pressed', 'true')
})

test('the filter opens at once, and choices that did not come are asked for at a tap', async ({ page, company }) => {
  company.behave('v1/auth/user/getSalesman', { status: 500 })
  await openList(page, company, '我的客户')
  await button(page, '筛选').tap()
  await button(page, '意向客户').tap()
  await button(page, '业务员').tap()
  const retry = page.getByRole('region', { name: '业务员' }).getByRole('button', { name: '加载失败' })
  await expect(retry).toBeInViewport()
  company.calm()
  await retry.tap()
  await button(page, '林晓雯').tap()
  await button(page, '确定').tap()
  await expect
    .poll(() => sentTo(company, 'v1/customer/client').at(-1))
    .toMatchObject({ status: 'interested', assignedTo: '2' })
})

test('customers without an identifier stand each on a card of their own', async ({ page, company }) => {
  const lists = ['甲', '乙', '丙'].map((name) => ({ name }))
  const raw = JSON.stringify({ pagination: { page: 0, pageSize: 10, total: 3 }, lists })
  company.behave('v1/customer/client', { raw })
  await openList(page, company, '我的客户')
  await expect(page.getByText('已加载全部')).toBeVisible()
  await expect(cards(page)).toHaveCount(3)
  expect(company.requests.filter(({ fields }) => fields.pageSize === '10')).toHaveLength(1)
})

test('a pull that began before the customers came refreshes them', async ({ page, company }) => {
  const touch = await touchesOn(page)
  const answerLate = company.hold('v1/customer/client')
  await showScreen(page, company, 'customerClient')
  await button(page, '筛选').waitFor()
  const { x, y } = (await page.getByRole('status', { name: '加载中' }).boundingBox())!
  await touch('touchStart', { x, y })
  for (const down of [30, 60, 90, 150]) await touch('touchMove', { x, y: y + down })
  company.calm()
  answerLate()
  await expect(page.getByRole('article').first()).toBeVisible()
  await touch('touchEnd')
  await expect.poll(() => sentTo(company, 'v1/customer/client')).toHaveLength(2)
})

test('an older search that answers late changes nothing', async ({ page, company }) => {
  await openList(page, company, '查找客户')
  const answerOlder = company.hold('v1/customer/search', { times: 1 })
  const isOlder = (request: Request) => request.postData()?.includes(encodeURIComponent('宁波')) ?? false
  const answered = page.waitForEvent('requestfinished', isOlder)
  await searchFor(page, '宁波')
  await expect.poll(() => sentTo(company, 'v1/customer/search').at(-1)?.name).toBe('宁波')
  await searchFor(page, '上海')
  await expect(cards(page).first()).toContainText('上海')
  answerOlder()
  await answered
  await page.evaluate(() => new Promise((drawn) => requestIdleCallback(drawn)))
  expect((await cards(page).allTextContents()).every((text) => text.startsWith('上海'))).toBe(true)
})

test('a customer whom another user claimed first stays that user’s', async ({ page, company }) => {
  await page.clock.install()
  await openList(page, company, '公共客户')
  const [lost, free] = [await nameOn(page), await nameOn(page, 1)]
  const { lists } = await ask(company, 'wangwei', 'v1/customer/public', { name: lost })
  await ask(company, 'wangwei', 'v1/customer/receive', { ids: String(lists[0].id) })

  const claim = (name: string) => cards(page).filter({ hasText: name }).getByRole('button', { name: '认领' }).tap()
  await claim(lost)
  await answer(page, '确定').tap()
  await expect(page.getByText(`“${lost}”已被王伟认领`)).toBeVisible()
  await answer(page, '取消').tap()

  await claim(free)
  await answer(page, '取消').tap()
  await expect(cards(page).filter({ hasText: free })).toBeVisible()
  await page.getByRole('button', { name: '选择' }).last().tap()
  await claim(free)
  const answerClaim = company.hold('v1/customer/receive')
  await answer(page, '确定').tap()
  await expect(page.getByRole('dialog', { name: '请稍候' })).toBeVisible()
  await page.clock.fastForward(16_000)
  await expect(page.getByText('请重试！')).toBeVisible()
  answerClaim() // What succeeds late takes the ticks, too.
  await expect(page.getByText('已认领1位客户')).toBeVisible()
  await expect(cards(page).filter({ hasText: free })).toHaveCount(0)
  await expect(page.getByRole('button', { pressed: true })).toHaveCount(0)
})

test('ticked customers go to a salesperson together', async ({ page, company }) => {
  await openList(page, company, '公共客户')
  await button(page, '分配').tap()
  await expect(page.getByText('请先选择客户')).toBeVisible()
  const chosen = [await nameOn(page, 1), await nameOn(page, 3)]
  for (const name of [...chosen, await nameOn(page, 2), await nameOn(page, 2)]) await button(page, `选择${name}`).tap()
  await expect(page.getByRole('button', { pressed: true })).toHaveCount(2)

  await expect(page.getByText('请先选择客户')).toBeHidden() // a second tap within a moment would not count
  await button(page, '分配').tap()
  await answer(page, '林晓雯').tap()
  await expect(page.getByText('确定要分配这2位客户吗？')).toBeVisible()
  await answer(page, '确定').tap()
  await expect(page.getByText('已分配给林晓雯')).toBeVisible()
  await expect(page.getByRole('button', { pressed: true })).toHaveCount(0)
  const { lists } = await ask(company, 'seller', 'v1/customer/client', { dataIndex: 'assignedDate' })
  expect(lists.slice(0, 2).map(({ name }: { name: string }) => name)).toEqual(expect.arrayContaining(chosen))
})

test('a claim without an answer holds up neither a second try nor other customers, only who hands over the same', async ({
  page,
  company,
}) => {
  await page.clock.install()
  await openList(page, company, '公共客户')
  const [doubtful, other] = [button(page, `选择${await nameOn(page)}`), button(page, `选择${await nameOn(page, 1)}`)]
  await doubtful.tap()
  const answerLate = company.hold('v1/customer/receive', { times: 1 })
  company.hold('v1/customer/public') // The line is dead.
  await button(page, '认领').last().tap()
  await answer(page, '确定').tap()
  await page.getByRole('dialog', { name: '请稍候' }).waitFor()
  await page.clock.fastForward(16_000)
  await page.getByText('请重试！').waitFor()
  await button(page, '认领').last().tap()
  await answer(page, '取消').tap()

  for (const customer of [doubtful, other]) await customer.tap()
  await button(page, '分配').tap()
  await answer(page, '林晓雯').tap()
  await answer(page, '确定').tap()
  await page.getByText('已分配给林晓雯').waitFor()

  await doubtful.tap()
  await button(page, '分配').tap()
  await page.getByRole('dialog', { name: '请稍候' }).waitFor()
  answerLate()
  await page.getByText('已认领1位客户').waitFor()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page.getByRole('button', { pressed: true })).toHaveCount(0)
})

test('two customers tapped quickly while the phone is busy are both ticked', async ({ page, company }) => {
  await openList(page, company, '公共客户')
  const ticks = page.getByRole('button', { name: /^选择/ })
  await ticks.nth(1).tap({ trial: true })
  const places = [await ticks.nth(0).boundingBox(), await ticks.nth(1).boundingBox()]
  const devtools = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints })
  const work = page.evaluate(() => {
    const end = performance.now() + 500
    while (performance.now() < end);
  })
  // The second finger lands before the page hears of the first one's click.
  const taps = places.flatMap((place) => {
    const { x, y, width, height } = place!
    return [touch('touchStart', { x: x + width / 2, y: y + height / 2 }), touch('touchEnd')]
  })
  await Promise.all([work, ...taps])
  await expect(page.getByRole('button', { pressed: true })).toHaveCount(2)
})

test('a swipe throws a customer back into the pool, once the user agrees', async ({ page, company, swipe }) => {
  await openList(page, company, '我的客户')
  const name = await nameOn(page)
  await swipe(300, 150, -140, 0)
  await button(page, '丢回公海').tap()
  await answer(page, '确定').tap()
  await expect(cards(page).filter({ hasText: name })).toHaveCount(0)
})

test('customers whom a colleague claims meanwhile hide no others', async ({ page, company }) => {
  await openList(page, company, '公共客户')
  const sorting = { dataIndex: 'assignedDate', order: 'desc', pageSize: '100' }
  const { lists } = await ask(company, 'wangwei', 'v1/customer/public', sorting)
  await ask(company, 'wangwei', 'v1/customer/receive', { ids: `${lists[3].id},${lists[4].id}` })
  const seen = new Set<string>()
  await expect(async () => {
    for (const name of await namesOn(page)) seen.add(name)
    await cards(page).last().scrollIntoViewIfNeeded()
    await expect(page.getByText('已加载全部')).toBeInViewport({ timeout: 100 })
  }).toPass()
  expect([...seen].sort()).toEqual(lists.map(({ name }: { name: string }) => name).sort())
})

test('a long list stands where it was left, says what has changed since, and asks for no more than is seen', async ({
  page,
  company,
}) => {
  test.slow()
  const path = 'v1/customer/client'
  await openList(page, company, '我的客户')
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded()
    expect(sentTo(company, path).length).toBeGreaterThan(6)
  }).toPass()
  const name = await nameOn(page, -4)
  const card = cards(page).filter({ hasText: name })
  const kept = card.getByText('保护', { exact: true })
  await card.scrollIntoViewIfNeeded()
  await standsStill(page)
  async function change(protection: string) {
    await button(page, name).tap()
    await button(page, '操作').tap()
    await button(page, protection).tap()
    await answer(page, '确定').tap()
    await expect(page.getByRole('dialog')).toHaveCount(0)
  }

  const { y } = (await card.boundingBox())!
  await change('保护客户')
  // Somebody throws a customer far above back into the pool.
  const { lists } = await ask(company, 'demo', path, { dataIndex: 'assignedDate', order: 'desc' })
  const { id: ids } = lists.find(({ status, retain }: Record<string, string>) => status !== 'signed' && retain === '0')
  expect(await ask(company, 'demo', 'v1/customer/communal', { ids })).toMatchObject({ status: 'success' })
  const { length } = sentTo(company, path)
  await button(page, '关闭').tap()
  await expect(kept).toBeVisible()
  expect((await card.boundingBox())!.y).toBe(y)
  expect(sentTo(company, path).length - length).toBeLessThanOrEqual(3)

  await change('移除保护')
  company.behave(path, { status: 500, times: 1 })
  await pressBack(page)
  const retry = page.getByRole('button', { name: '加载失败' })
  await expect(retry).toBeInViewport()
  await expect(kept).toBeInViewport()
  await retry.dblclick() // opens no customer below it
  await expect(kept).toHaveCount(0)
  await expect(page.getByRole('heading', { name: '我的客户' })).toBeVisible()
})

test('who comes back from other apps after a while finds what others have done meanwhile', async ({
  page,
  company,
}) => {
  await page.clock.install()
  await openList(page, company, '我的客户')
  await turnTo(page, 'other apps')
  const name = await nameOn(page, 1)
  const { lists } = await ask(company, 'demo', 'v1/customer/client', { name })
  await ask(company, 'demo', 'v1/customer/keep', { id: lists[0].id })
  await page.clock.fastForward('01:00:00')
  await turnTo(page, 'the app')
  await expect(cards(page).nth(1).getByText('保护', { exact: true })).toBeVisible()
})

test('offers the contacts of a customer, and does not take a failure for none', async ({ page, company }) => {
  await openList(page, company, '签约客户')
  const call = page.getByRole('button', { name: '联系' }).first()
  const path = 'v1/contact/getContact'
  company.behave(path, { status: 500, times: 1 })
  await call.tap()
  await expect(page.getByText('请重试！')).toBeVisible()
  company.behave(path, { raw: '{"status":"success","data":[]}', times: 1 })
  await call.tap()
  await expect(page.getByText('暂无联系人')).toBeVisible()
  await button(page, '关闭').tap({ position: { x: 180, y: 700 } })
  company.behave(path, { raw: '{"data":[{"id":5,"realname":"周敏","mobile":""}]}', times: 1 })
  await call.tap()
  await answer(page, '周敏').tap()
  await expect(page.getByText('手机号为空，不能拨打电话')).toBeVisible()
})

test('who may do less is offered less', async ({ page, company, swipe }) => {
  await openList(page, company, '我的客户', 'seller')
  await expect(page.getByRole('button', { name: '联系' }).first()).toBeVisible()
  await swipe(300, 150, -140, 0)
  await expect(button(page, '丢回公海')).toHaveCount(0)
  await expect(button(page, '新增客户')).toHaveCount(0)
  await button(page, '返回').tap()
  await page.getByRole('button', { name: '公共客户' }).last().tap()
  await expect(cards(page).last()).toBeVisible()
  await expect(button(page, '认领')).toHaveCount(0)
  await expect(button(page, '分配')).toHaveCount(0)
})
