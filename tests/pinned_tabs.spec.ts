import { expect, type Locator, type Page } from '@playwright/test'
import { test as base } from './app'

interface Screen {
  open: (options?: string) => Promise<void>
}

const test = base.extend<Screen>({
  open: async ({ page, gallery }, use) =>
    use(async (options = '') => {
      await page.goto(`${gallery('toolkit/pinned_tabs')}${options}`)
      await expect(row(page, '跟进', 1)).toBeVisible()
      await expect(strip(page)).toHaveCSS('pointer-events', 'auto') // a screen takes no touch while it opens
    }),
})

const row = (page: Page, tab: string, number: number) => page.getByText(`${tab}第${number}条`, { exact: true })
const tab = (page: Page, name: string) => page.getByRole('tab', { name })
const strip = (page: Page) => page.getByRole('tablist')
const title = (page: Page) => page.getByRole('heading')
const asked = (page: Page) => page.getByLabel('请求')
const placeOf = async (element: Locator) => (await element.boundingBox())!

test('tabs under a header scroll as one page, and each keeps its place', async ({ page, open, swipe }) => {
  await open()
  const top = (await placeOf(strip(page))).y
  await swipe(180, 200, 0, 200) // a pull on the header
  await expect(asked(page)).toHaveText('跟进1 跟进1')
  await expect(row(page, '跟进', 1)).toBeVisible()

  await swipe(180, 700, 30, -600) // a slanted one is no swipe
  await expect(tab(page, '跟进')).toHaveAttribute('aria-selected', 'true')
  await expect(title(page)).not.toBeInViewport()
  expect((await placeOf(strip(page))).y).toBe(0)
  const seen = row(page, '跟进', 12)
  await seen.scrollIntoViewIfNeeded()
  const place = await placeOf(seen)

  await swipe(300, 500, -250, 0)
  await expect(tab(page, '合同')).toHaveAttribute('aria-selected', 'true')
  await expect(row(page, '合同', 1)).toBeInViewport()
  expect((await placeOf(strip(page))).y).toBe(0)
  await swipe(180, 300, 0, 450)
  expect((await placeOf(strip(page))).y).toBe(top)

  // The header stays while the rows of a tab come back under it.
  await swipe(60, 600, 250, 0)
  expect((await placeOf(seen)).y).toBe(place.y + top)
  await swipe(180, 500, 0, 100)
  expect((await placeOf(strip(page))).y).toBe(top)
  expect((await placeOf(seen)).y).toBeGreaterThan(place.y + top)
})

test('every tab loads its own next rows, and a screen above it changes nothing', async ({ page, open, swipe }) => {
  await open()
  await expect(async () => {
    await swipe(180, 700, 0, -600)
    await expect(page.getByText('已加载全部')).toBeInViewport({ timeout: 300 })
  }).toPass()
  await swipe(180, 700, 0, -600)
  await expect(asked(page)).toHaveText('跟进1 跟进2 跟进3')
  const last = row(page, '跟进', 45)
  const place = await placeOf(last)

  await tab(page, '合同').tap()
  await expect(row(page, '合同', 3)).toBeInViewport()
  await tab(page, '订单').tap()
  await expect(page.getByText('暂无数据')).toBeInViewport()
  await tab(page, '跟进').tap()
  expect(await placeOf(last)).toEqual(place)
  await page.getByRole('button', { name: '操作' }).tap()
  await page.getByRole('button', { name: '关闭' }).tap()
  await expect(last).toBeInViewport()
  expect(await placeOf(last)).toEqual(place)

  const { width, height } = page.viewportSize()!
  await page.setViewportSize({ width, height: 400 })
  await page.setViewportSize({ width: height, height: width })
  await page.setViewportSize({ width, height })
  expect(await placeOf(last)).toEqual(place)
  await expect(asked(page)).toHaveText('跟进1 跟进2 跟进3 合同1 订单1')

  await tab(page, '跟进').focus()
  await page.keyboard.press('ArrowLeft')
  await expect(tab(page, '详情')).toBeFocused()
  await expect(page.getByText('编号：42')).toBeInViewport()
  await page.keyboard.press('ArrowRight')
  await expect(tab(page, '跟进')).toHaveAttribute('aria-selected', 'true')
})

test('a header may return at once, and tabs may be built anew', async ({ page, open, swipe }) => {
  await open('&floating&rebuilt')
  await swipe(180, 700, 0, -600)
  await swipe(180, 700, 0, -600)
  await expect(title(page)).not.toBeInViewport()
  await swipe(180, 300, 0, 100)
  expect((await placeOf(strip(page))).y).toBeGreaterThan(50)
  await expect(row(page, '跟进', 1)).not.toBeInViewport()
  await tab(page, '详情').tap()
  await expect(row(page, '跟进', 1)).toBeHidden()
  await tab(page, '跟进').tap()
  await expect(row(page, '跟进', 1)).toBeInViewport()
  await expect(asked(page)).toHaveText(/^(跟进\d ?)+$/)
})
