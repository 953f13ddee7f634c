import { expect, type Page } from '@playwright/test'
import { openSignedIn, test } from './app'

const retry = (page: Page) => page.getByRole('button', { name: '加载失败' })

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

test('each section of the home board that failed offers to try again', async ({ page, company }) => {
  for (const path of ['v1/menus', 'v1/customer/overview', 'v1/contract/getRank']) company.behave(path, { status: 500 })
  company.behave('v1/customer/client', { refuse: '请稍后再试' })
  await openSignedIn(page, company)
  await expect(retry(page)).toHaveCount(6)
  company.calm()
  for (const [place, left] of [
    [0, 5],
    [0, 2],
    [0, 1],
    [0, 0],
  ]) {
    await retry(page).nth(place).tap()
    await expect(retry(page)).toHaveCount(left)
  }
  await expect(page.getByText('第一名')).toBeVisible()
})
