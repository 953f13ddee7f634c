import { expect, type Page } from '@playwright/test'
import type { Behaviour, DemoServer } from '../demo/main'
import { button, openSignedIn, pressBack, stopClock, test, touchesOn } from './app'

/** Puts a finger on the screen; returns the ways to move it sideways and to lift it. */
async function touch(page: Page, x: number, y: number) {
  const send = await touchesOn(page)
  await send('touchStart', { x, y })
  return {
    moveTo: (place: number) => send('touchMove', { x: place, y }),
    lift: () => send('touchEnd'),
  }
}

/** Opens the board for a user who is signed in already. */
async function open(page: Page, company: DemoServer, faults: Readonly<Record<string, Behaviour>> = {}, options = '') {
  await openSignedIn(page, company, 'demo', `${company.url}/favicon.svg`)
  company.reset()
  for (const [path, behaviour] of Object.entries(faults)) company.behave(path, behaviour)
  await page.goto(`${company.url}/gallery.html?show=components/main_board${options}`)
}

test.describe('the main board', () => {
  test('shows the figures, and each status in full under the finger', async ({ page, company }) => {
    const statusCounts = [
      { item: '潜在客户', count: 1 },
      { item: '已签约', count: 2 },
    ]
    const overview = { customerCount: 7, clientCount: 3, statusCounts }
    await open(page, company, { 'v1/customer/overview': { raw: JSON.stringify(overview) } })

    await expect(page.getByText('7人新增客户')).toBeVisible()
    await expect(page.getByText('潜在客户 33.33%')).toBeVisible()
    await expect(page.getByText('陈思远')).toHaveCount(1)
    await expect(page.getByText('第三名')).toHaveCount(1)

    const tooltip = page.locator('output')
    const { x, y } = (await page.getByRole('img', { name: '1', exact: true }).boundingBox())!
    const finger = await touch(page, x, y)
    await expect(tooltip).toHaveText('1')
    await finger.moveTo(x + 40)
    await expect(tooltip).toHaveText('2')
    await finger.lift()
    await expect(tooltip).toBeHidden()
  })

  test('asks for the user first, then for all sections, and again for those that failed', async ({ page, company }) => {
    const sections = ['v1/contract/getProfitTrend', 'v1/contract/getRank', 'v1/customer/overview']
    const asked: string[] = []
    page.on('request', (request) => asked.push(...request.url().split('/api/').slice(1)))
    await open(page, company, Object.fromEntries(sections.map((path) => [path, { status: 500, times: 1 }])))
    const retry = button(page, '加载失败')
    await expect(retry).toHaveCount(3)
    expect(asked.slice(0, 2)).toEqual(['v1/profile', 'v1/permissions'])
    expect(asked.slice(2).sort()).toEqual([...sections, 'v1/office/bulletin/getBulletin'])

    await retry.first().tap()
    await expect(retry).toHaveCount(0)
    await expect(page.getByText('第一名')).toBeVisible()
  })

  test('opens the bulletin that the ticker shows', async ({ page, company }) => {
    await stopClock(page)
    await open(page, company)
    const ticker = page.getByRole('button', { name: '公告：' })
    await expect(ticker).toContainText('春节放假安排')
    await ticker.tap()
    await page.clock.runFor(4000)
    await expect(ticker).toContainText('新款人脸识别终端 R8 上市')
    await page.clock.runFor(1000)
    await ticker.tap()
    await expect(page.getByText('bulletinDetail')).toContainText('"title":"新款人脸识别终端 R8 上市"')
  })

  test('keeps company name and buttons in view', async ({ page, company }) => {
    await open(page, company)
    const title = page.getByRole('heading', { level: 1 })
    await expect(title).toContainText('公司')
    await page.getByText('本月TOP10排行榜').scrollIntoViewIfNeeded()
    await page.mouse.wheel(0, 3000)
    await expect.poll(async () => (await title.boundingBox())!.y).toBe(0)
    await expect(button(page, '菜单')).toBeInViewport({ ratio: 1 })
    await button(page, '搜索客户').tap()
    await expect(page.getByText('customerSearch')).toBeVisible()
    await expect(title).toBeHidden()
  })

  test('has a drawer with the user, the menus and the way out', async ({ page, company }) => {
    await open(page, company, {}, '&menus')
    await expect(page.getByText('第一名')).toBeVisible()
    const drawer = page.getByRole('dialog', { name: '菜单' })
    for (const [from, isOpen] of [
      [60, false],
      [4, false],
      [30, true],
    ] as const) {
      const finger = await touch(page, from, 400)
      await finger.moveTo(from + 20)
      await finger.moveTo(from + 60)
      await finger.lift()
      await expect(drawer).toBeVisible({ visible: isOpen })
    }
    await expect(drawer).toContainText('陈思远')
    await pressBack(page)
    await expect(drawer).toBeHidden()

    await button(page, '菜单').tap()
    await drawer.getByText('客户管理').tap()
    await button(page, '更新的功能').tap()
    await button(page, '我的客户').tap()
    await expect(page.getByText('customerClient {}')).toBeVisible()
    await pressBack(page)

    const before = company.requests.length
    await button(page, '退出登录').tap()
    await expect(page.getByPlaceholder('用户名')).toBeVisible()
    expect(company.requests.slice(before)).toEqual([])
    expect(await page.evaluate(() => localStorage.getItem('api_token_key'))).toBeNull()
  })
})

test('the banner goes on from its own last picture, whatever was swiped, and starts again', async ({
  page,
  gallery,
}) => {
  await stopClock(page)
  await page.goto(gallery('components/boards'))
  const images = page.locator('main > div').first().locator('img')
  const strip = images.first().locator('../..')
  await strip.evaluate((element) => element.scrollTo(720, 0))
  for (const shown of [1, 2, 0, 1]) {
    await page.clock.runFor(3000)
    await expect.poll(() => strip.evaluate((element) => element.scrollLeft)).toBe(shown * 360)
  }
})

test('bars and their names change together', async ({ page, gallery }) => {
  await page.goto(gallery('components/boards'))
  await expect(page.getByRole('listitem')).toHaveCount(3)
  await button(page, '换数据').tap()
  const bars = page.getByRole('listitem').getByRole('img')
  await expect(bars).toHaveCount(2)
  const heights = await bars.evaluateAll((all) => all.map((bar) => bar.clientHeight))
  expect(heights[0]).toBeLessThan(heights[1] / 10)
})

test('the phone button calls the only number at once and asks among several', async ({ page, gallery }) => {
  const call = button(page, '拨打电话')
  await page.goto(`${gallery('components/message_and_phone')}&phones=1`)
  await call.tap()
  await expect(page.getByText('tel:13800138000')).toBeVisible()

  await page.goto(gallery('components/message_and_phone'))
  const choice = page.getByRole('dialog', { name: '请选择手机号' })
  await call.tap()
  await expect(choice).toBeVisible()
  await pressBack(page)
  await expect(choice).toBeHidden()
  await call.tap()
  await choice.getByRole('button', { name: '16400000002 王芳' }).tap()
  await expect(page.getByText('tel:16400000002')).toBeVisible()
  await call.tap()
  await choice.getByRole('button', { name: '前台' }).tap()
  await expect(page.getByText('手机号为空，不能拨打电话')).toBeVisible()
})

test('a message closes by a tap above or below its band', async ({ page, gallery }) => {
  await page.goto(gallery('components/message_and_phone'))
  await button(page, '短消息').tap()
  const message = page.getByRole('dialog', { name: '待办' })
  await expect(message).toBeVisible()
  const { y } = (await message.getByText('请于今天').boundingBox())!
  await page.touchscreen.tap(20, y + 20)
  await page.touchscreen.tap(180, y + 20)
  await expect(message).toBeVisible()
  await page.touchscreen.tap(180, y - 100)
  await expect(message).toBeHidden()
})
