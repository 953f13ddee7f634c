import { spawnSync } from 'node:child_process'
import { expect } from '@playwright/test'
import {
  button,
  choose,
  chooseCustomer,
  chooseNow,
  chooseProduct,
  openMenu,
  openSignedIn,
  sentTo,
  showScreen,
  test,
  touchesOn,
} from './app'
import { openEveryScreen } from './every_screen'

// `npm test` fetches it. It has no back key.
const executablePath = '.cache/chromium-106/chromium'
const { status } = spawnSync(executablePath, ['--no-sandbox', '--dump-dom', 'about:blank'], { timeout: 20_000 })
test.skip(status !== 0, 'Chromium 106 is missing')
test.use({ launchOptions: { executablePath, args: ['--disable-gpu'] } })

test('in Chromium 106 the app gets over a hole in the line, an order is sold, and every screen opens', async ({
  page,
  company,
  swipe,
}) => {
  test.setTimeout(180_000)
  let isWhole = true
  // Nothing is kept here, as on a full phone: the import itself meets the hole.
  await page.route('**/assets/start-*.js', (route, request) => {
    if (!isWhole || request.resourceType() !== 'script') return route.continue()
    isWhole = false
    return route.abort()
  })
  await openSignedIn(page, company)
  await button(page, 'CRM').waitFor({ timeout: 30_000 })
  expect(isWhole).toBe(false)

  await openMenu(page, '销售订单')
  await button(page, '新增销售单').tap()
  await chooseCustomer(page)
  await chooseProduct(page, '信号中继器 W3')
  await chooseNow(page, '交付日期')
  await choose(page, { 是否含税: '含税', 结款方式: '预付全款' })
  await button(page, '提交').tap()
  await expect.poll(() => sentTo(company, 'v1/sales/store')).toHaveLength(1)
  await button(page, '返回').tap()

  await openMenu(page, '公共客户')
  const tick = page.getByRole('button', { name: /^选择/ }).first()
  await tick.tap()
  await expect(tick).toHaveAttribute('aria-pressed', 'true')
  await button(page, '返回').tap()

  await openMenu(page, '签约客户')
  await page.getByRole('article').getByRole('button').first().tap()
  await page.getByRole('tab', { name: '跟进' }).waitFor()
  const places = await page.evaluateHandle(() => {
    const places: number[] = []
    addEventListener('scroll', ({ target }) => places.push((target as HTMLElement).scrollLeft), true)
    return places
  })
  await swipe(300, 700, -250, 0)
  await expect(page.getByRole('tab', { name: '拜访' })).toHaveAttribute('aria-selected', 'true')
  const ofTabs = (await places.jsonValue()).filter((place) => place > 0)
  expect(ofTabs, 'the tabs never jump back').toEqual(ofTabs.toSorted((one, other) => one - other))

  await showScreen(page, company)
  await openEveryScreen((script, ...args) => page.evaluate(`(${script})(...${JSON.stringify(args)})`))
})

test('in Chromium 106 a tap on a picture, below its cross, does not remove it', async ({ page, gallery }) => {
  await page.goto(`${gallery('components/attachments')}&count=2`)
  const { x, y, width, height } = (await button(page, '删除第1个附件').boundingBox())!
  const touch = await touchesOn(page)
  // Some phones don't tell how large a finger is.
  for (const [below, radius, left] of [
    [12, 12, 2],
    [12, 0, 2],
    [-4, 12, 1],
  ]) {
    const finger = { x: x + width / 2, y: y + height + below, radiusX: radius, radiusY: radius }
    await touch('touchStart', finger)
    await touch('touchEnd')
    await expect(page.locator('img')).toHaveCount(left)
  }
})
