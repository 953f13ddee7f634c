import { expect, type Page } from '@playwright/test'
import { openSignedIn, pressBack, pressBackTwiceAbove, test } from './app'

const retry = (page: Page) => page.getByRole('button', { name: '加载失败' })

/** The tab with both groups of links open. */
async function openAnalysis(page: Page) {
  await page.getByRole('navigation').getByRole('button', { name: '数据' }).tap()
  for (const group of ['走势', '排行']) {
    await page.getByRole('button', { name: group, exact: true }).tap()
    await page.evaluate(() => {
      const moves = document.getAnimations().filter((each) => each instanceof CSSTransition)
      return Promise.all(moves.map(({ finished }) => finished.then(() => {})))
    })
  }
}

test('the home board comes section by section, and nothing moves', async ({ page, company }) => {
  const held = new Map<string, () => void>()
  await page.route(/\/api\/v1\/(menus|banners|customer|contract)/, async (route) => {
    await new Promise<void>((answer) => held.set(new URL(route.request().url()).pathname.slice(8), answer))
    await route.continue()
  })
  await openSignedIn(page, company)
  const reminder = page.getByRole('heading', { name: '遗忘提醒' })
  const { y } = (await reminder.boundingBox())!
  await expect.poll(() => held.size).toBe(5)
  for (const [path, content] of [
    ['contract/getRank', page.getByText('签单数：').first()],
    ['customer/overview', page.getByText(/^[1-9]\d*跟进客户数/)],
    ['customer/client', page.getByRole('button', { name: /^\d+ 3天内过期客户/ })],
    ['menus', page.getByRole('button', { name: '公共客户' })],
    ['banners', page.locator('img[src*="banner/2"]')],
  ] as const) {
    await expect(content).toHaveCount(0)
    held.get(path)!()
    await expect(content).toBeAttached()
    expect((await reminder.boundingBox())!.y).toBe(y)
  }
  held.get('customer/client')!()
  await page.getByRole('button', { name: /^\d+ 7天内过期客户/ }).tap()
  await expect(page.getByRole('heading', { name: '我的客户' })).toBeVisible()
})

test('the next start keeps a place for as many rows of the menu as there were, and none where there was none', async ({
  page,
  company,
}) => {
  const asking: ((count: number) => void)[] = []
  await page.route('**/api/v1/menus', async (route) => {
    const count = await new Promise<number>((answer) => asking.push(answer))
    const response = await route.fetch()
    const { data, ...rest } = await response.json()
    await route.fulfill({ response, json: { ...rest, data: data?.slice(0, count) } })
  })
  await openSignedIn(page, company)
  const reminder = page.getByRole('heading', { name: '遗忘提醒' })
  const place = async () => (await reminder.boundingBox())!.y
  const end = (await place()) - page.viewportSize()!.width / 2
  for (const [count, height] of [
    [3, page.viewportSize()!.width / 4],
    [0, 0],
  ]) {
    await expect.poll(() => asking.length).toBe(1)
    asking.pop()!(count)
    await expect.poll(place).toBe(end + height)
    await page.reload()
    await reminder.waitFor()
    expect(await place()).toBe(end + height)
  }
  company.behave('v1/menus', { status: 500 })
  await expect.poll(() => asking.length).toBe(1)
  asking.pop()!(0)
  await expect(retry(page)).toBeVisible() // No answer is not none.
})

for (const [name, bringBack] of [
  ['one tap', (page: Page) => retry(page).first().tap()],
  ['the network, when it is back,', (page: Page) => page.evaluate(() => dispatchEvent(new Event('online')))],
] as const) {
  test(`${name} asks for all that the home board lacks`, async ({ page, company }) => {
    for (const path of ['menus', 'banners', 'customer/overview', 'contract/getRank']) {
      company.behave(`v1/${path}`, { status: 500 })
    }
    company.behave('v1/customer/client', { refuse: '请稍后再试' })
    await page.route('**/files/banner/*', (route) => route.abort())
    await openSignedIn(page, company)
    await expect(retry(page)).toHaveCount(6)
    const banner = page.locator('main img').first()
    await expect(banner).toHaveAttribute('src', /^data:/)
    company.calm()
    await page.unroute('**/files/banner/*')
    await bringBack(page)
    await expect(retry(page)).toHaveCount(0)
    await expect(page.getByText('第一名')).toBeVisible()
    await expect(banner).toHaveAttribute('src', /banner/)
  })
}

test('every menu of the home tab and every link of the analysis tab opens its screen', async ({ page, company }) => {
  test.slow()
  await openSignedIn(page, company)
  const title = page.getByRole('heading', { level: 1 }).last()
  async function leadsTo(link: string, screen = link) {
    await page.getByRole('button', { name: link, exact: true }).tap()
    await expect(title).toHaveText(screen)
    await (screen === '我的公告' ? pressBackTwiceAbove : pressBack)(page)
    await expect(page.getByRole('navigation')).toBeVisible()
  }
  for (const [link, screen] of [
    ['我的客户'],
    ['签约客户', '合作客户'],
    ['公共客户'],
    ['跟进记录'],
    ['我的合同'],
    ['销售订单'],
    ['产品', '产品订单'],
    ['公告', '我的公告'],
  ]) {
    await leadsTo(link, screen)
  }
  await openAnalysis(page)
  for (const link of ['业务员排行', '团队业绩排行', '合同走势', '收益走势']) await leadsTo(link)
})

test('a trend that could not be loaded is asked for again', async ({ page, company }) => {
  company.behave('v1/contract/getCountTrend', { status: 500, times: 1 })
  await openSignedIn(page, company)
  await openAnalysis(page)
  await page.getByRole('button', { name: '合同走势' }).tap()
  await page.getByRole('button', { name: '点击重试' }).tap()
  await expect(page.locator('p[data-layer="series"]')).toContainText(/0\d/)
})
