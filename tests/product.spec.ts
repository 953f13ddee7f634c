import { expect } from '@playwright/test'
import { button, openMenu, openSignedIn, pressBack, sentTo, test } from './app'

test('a product shows its specifications and own fields, and stays calm without any', async ({ page, company }) => {
  const tab = (name: string) => page.getByRole('tab', { name })
  const panel = page.getByRole('tabpanel')
  await openSignedIn(page, company)
  await page.getByRole('button', { name: '产品', exact: true }).tap()
  const product = page.getByRole('button', { name: '无线网关 W1' })
  await product.tap()
  await expect(panel.filter({ hasText: '分类：网关设备' })).toBeVisible()
  await tab('产品规格').tap()
  await expect(page.getByRole('article').filter({ hasText: '电池版' })).toContainText('单价：343.85')
  await tab('其他信息').tap()
  await expect(page.getByText('¥ 299')).toBeVisible()
  await expect(page.getByText('两年')).toBeVisible()

  await pressBack(page)
  company.behave('v1/product/getOne', { raw: JSON.stringify({ data: { id: 27, name: '样品', amount: 3 } }) })
  await product.tap()
  await expect(panel.first()).toHaveText('产品名称：样品规格：0种规格库存数量：3')
  for (const [index, name] of ['产品规格', '其他信息'].entries()) {
    await tab(name).tap()
    await expect(panel.nth(index + 1)).toHaveText('')
  }
})

test('products are found by their category', async ({ page, company }) => {
  await openSignedIn(page, company)
  await openMenu(page, '产品')
  await expect(page.getByText('种规格').first()).toBeVisible()
  await button(page, '筛选').tap()
  await page.getByRole('region', { name: '分类' }).getByRole('button').tap()
  await page.getByRole('option').first().tap()
  await button(page, '确认').tap()
  await button(page, '确定').tap()
  await expect(button(page, '筛选')).toHaveAttribute('aria-pressed', 'true')
  await expect.poll(() => sentTo(company, 'v1/product/list').at(-1)?.category).toMatch(/^\[1, \d+\]$/)
})
