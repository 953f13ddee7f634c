import { expect, type Page } from '@playwright/test'
import {
  button,
  openMenu,
  openSignedIn,
  pressBack,
  pressBackTwice,
  showScreen,
  signIn,
  standsStill,
  test,
  touchesOn,
} from './app'

const tab = (page: Page, label: string) => page.getByRole('navigation').getByRole('button', { name: label })
const title = (page: Page, text: string) => page.getByRole('heading', { level: 1, name: text, exact: true })
const retry = (page: Page) => page.getByRole('button', { name: '点击重试' })

/** Draws a finger sideways and holds it there; gives the way to lift it. */
async function drag(page: Page, from: number, to: number) {
  const touch = await touchesOn(page)
  await touch('touchStart', { x: from, y: 400 })
  for (let step = 1; step <= 10; step++) await touch('touchMove', { x: from + ((to - from) * step) / 10, y: 400 })
  return () => touch('touchEnd')
}

test('tabs answer taps and swipes, and keep what they showed', async ({ page, company }) => {
  const asked = (path: string, type?: string) =>
    company.requests.filter((request) => request.path === path && request.fields.type === type).length
  await openSignedIn(page, company)
  await expect(title(page, '杭州禾木智能设备有限公司')).toBeVisible()
  await tab(page, '我的').tap()
  await expect(page.getByText('套餐：专业版（50人）')).toBeVisible()
  expect(asked('v1/menus', 'crmMenu')).toBe(0)
  await page.setViewportSize({ width: 780, height: 360 })
  await page.setViewportSize({ width: 360, height: 780 })
  await expect(page.getByText('修改密码')).toBeInViewport({ ratio: 1 })

  const lift = await drag(page, 60, 300)
  await expect(title(page, 'CRM')).toBeVisible()
  await expect(tab(page, 'CRM')).toHaveAttribute('aria-current', 'page')
  await lift()
  const last = page.getByRole('button', { name: '合同额走势' })
  await last.scrollIntoViewIfNeeded()
  await expect(last).toBeInViewport({ ratio: 1 })

  const flick = await drag(page, 300, 100)
  await flick()
  await tab(page, '工作台').tap()
  await standsStill(page)
  await expect(title(page, '杭州禾木智能设备有限公司')).toBeVisible()
  await expect(last).not.toBeInViewport()
  await tab(page, 'CRM').tap()
  await expect(last).toBeInViewport({ ratio: 1 })
  await page.getByRole('button', { name: '业务看板' }).tap()
  await expect(title(page, 'CRM')).not.toBeInViewport()
  await pressBack(page)
  await expect(last).toBeInViewport({ ratio: 1 })
  expect([asked('v1/menus', 'crmMenu'), asked('v1/system/company/getCompany')]).toEqual([1, 1])
  await pressBackTwice(page)
  await expect(last).toBeHidden()
})

test('a tab stays where it is while two fingers enlarge the page, make it small again, or move', async ({
  page,
  company,
}) => {
  await openSignedIn(page, company)
  await tab(page, 'CRM').tap()
  const text = page.getByRole('main').getByText('查找客户')
  const place = () => text.evaluate((each) => each.getBoundingClientRect().x)
  const before = await place()
  const touch = await touchesOn(page)
  for (const { from, to, isEnlarged } of [
    { from: [60, 120], to: [150, 340], isEnlarged: true },
    { from: [10, 350], to: [170, 190], isEnlarged: false },
    { from: [20, 200], to: [180, 300], isEnlarged: false },
  ]) {
    const fingers = (share: number) => from.map((x, finger) => ({ x: x + (to[finger] - x) * share, y: 400 }))
    await touch('touchStart', ...fingers(0))
    for (let part = 0.125; part <= 1; part += 0.125) {
      await page.evaluate(() => new Promise(requestAnimationFrame))
      await touch('touchMove', ...fingers(part))
    }
    await touch('touchEnd')
    await standsStill(page)
    await expect(page.locator('[data-enlarged]')).toHaveCount(isEnlarged ? 1 : 0)
    expect(await place()).toBe(before)
  }

  // What they stand on may leave the page before they do, as a row of a list does.
  const { x, y } = (await text.boundingBox())!
  await touch('touchStart', { x: x + 4, y: y + 4 }, { x: x + 40, y: y + 4 })
  await text.evaluate((each) => each.remove())
  await touch('touchEnd')
  await expect(page.locator('[data-pinched]')).toHaveCount(0)
})

test('what stayed away is asked for when its tab is shown again, and at a tap', async ({ page, company }) => {
  await openSignedIn(page, company)
  await expect(page.getByRole('button', { name: '我的客户' })).toBeVisible() // the menus of the home tab
  company.reset()
  for (const { label, path, content } of [
    { label: 'CRM', path: 'v1/menus', content: '客户管理' },
    { label: '我的', path: 'v1/system/company/getCompany', content: '套餐：专业版' },
  ]) {
    company.behave(path, { status: 500, times: 2 })
    await tab(page, label).tap()
    await expect(retry(page)).toBeVisible()
    await tab(page, '数据').tap()
    await tab(page, label).tap()
    await expect.poll(() => company.requests.filter((request) => request.path === path).length).toBe(2)
    await retry(page).tap()
    await expect(page.getByText(content)).toBeVisible()
  }

  company.behave('v1/office/trip/getEgress', { status: 500, times: 1 })
  await tab(page, '待办').tap()
  await expect(page.getByText('加载失败')).toBeVisible()
  await tab(page, '数据').tap()
  await tab(page, '待办').tap()
  await expect(page.getByRole('tabpanel', { name: '待办' }).getByText('杭州').first()).toBeVisible()
})

test('what a screen reader presses opens, wherever it stands', async ({ page, company }) => {
  await openSignedIn(page, company)
  // As Android and an iPhone report such a press: the first may lie out of sight, the second names a wrong place.
  for (const press of [
    { pointerId: 1, pointerType: 'mouse', width: 1, height: 1, pressure: 1, clientX: 43, clientY: 2000 },
    { pointerId: 9, pointerType: 'touch', width: 0, height: 0 },
  ]) {
    await tab(page, 'CRM').tap()
    await button(page, '销售订单').evaluate((item, press) => {
      for (const type of ['pointerdown', 'click']) {
        item.dispatchEvent(new PointerEvent(type, { ...press, bubbles: true, detail: 1 }))
      }
    }, press)
    await button(page, '新增销售单').waitFor()
    await pressBack(page)
  }
})

test('who has no menu entries reads so, not that they could not be loaded', async ({ page, company }) => {
  company.behave('v1/menus', { raw: '{"status":"success","data":[]}' })
  await openSignedIn(page, company)
  await tab(page, 'CRM').tap()
  await expect(page.getByText('暂无数据')).toBeInViewport()
  await expect(page.getByText(/失败|重试/)).toHaveCount(0)
})

test('a shared phone: signing out needs the server, and the next user starts afresh', async ({ page, company }) => {
  await openSignedIn(page, company)
  await tab(page, 'CRM').tap()
  await tab(page, '我的').tap()
  const signOut = page.getByRole('button', { name: '退出登录' })
  const confirm = page.getByRole('button', { name: '确定' })

  await expect(signOut).toBeEnabled()
  await company.close()
  await signOut.tap()
  await confirm.tap()
  await expect(page.getByText('请重试！')).toBeVisible()
  await company.restart()
  await expect(signOut).toBeEnabled()

  await signOut.tap()
  await confirm.tap()
  await signIn(page, 'seller')
  await tab(page, '我的').tap()
  await expect(page.getByText('修改密码')).toBeVisible()
  await expect(page.getByText('陈思远')).toBeHidden()
  const ended = company.requests.findIndex(({ path }) => path === 'logout')
  expect(company.requests.slice(ended).map(({ path }) => path)).toContain('v1/profile')
})

test('a swipe over a chart of the home board turns to the next tab', async ({ page, company, swipe }) => {
  await openSignedIn(page, company)
  await page.getByRole('heading', { name: '合同数据' }).scrollIntoViewIfNeeded()
  const chart = page.locator('canvas').first()
  await chart.waitFor()
  await standsStill(page)
  const { y, height } = (await chart.boundingBox())!
  await swipe(300, y + height / 2, -250, 0)
  await expect(tab(page, '待办')).toHaveAttribute('aria-current', 'page')
})

test('a long swipe to the right leaves no screen, and one from near the edge opens the drawer of a ranking', async ({
  page,
  company,
  swipe,
}) => {
  await openSignedIn(page, company)
  await openMenu(page, '我的客户')
  await page.getByRole('article').first().waitFor()
  await swipe(100, 400, 220, 0)
  await button(page, '新增客户').tap()
  await page.getByRole('heading', { name: '新增客户' }).waitFor()
  await swipe(100, 400, 220, 0)
  await pressBack(page)
  await expect(page.getByRole('heading')).toHaveText('我的客户')

  await showScreen(page, company, 'saleRanking')
  await page.getByText('陈思远').waitFor()
  await swipe(100, 400, 220, 0)
  await swipe(30, 400, 220, 0)
  await pressBack(page) // the drawer
  await expect(page.getByRole('heading')).toHaveText('业务员排行')

  await showScreen(page, company, 'main')
  await page.getByText('潜在客户').waitFor()
  await swipe(100, 600, 220, 0) // a chart that scrolls sideways, at its start
  await swipe(100, 600, 220, 0)
  await pressBack(page)
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('设置')
})
