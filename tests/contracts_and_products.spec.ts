import { expect, type Page } from '@playwright/test'
import type { DemoServer } from '../demo/main'
import { openSignedIn, test } from './app'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

async function openList(page: Page, company: DemoServer, name: string) {
  await openSignedIn(page, company)
  await page.getByRole('navigation').getByText('CRM').tap()
  await page.getByRole('button', { name, exact: true }).last().tap()
}

test('ticked contracts go to a colleague, also those that a search hides', async ({ page, company }) => {
  await openList(page, company, '合同分配')
  await button(page, '分配').tap()
  await expect(page.getByText('请先选择合同')).toBeVisible()
  const marks = page.getByRole('button', { name: /^选择/ })
  for (const place of [0, 2]) await marks.nth(place).tap()
  await button(page, '搜索').tap()
  await page.getByRole('searchbox').fill('找不到')
  await page.keyboard.press('Enter')
  await expect(page.getByText('暂无数据')).toBeVisible()

  await expect(page.getByText('请先选择合同')).toBeHidden()
  await button(page, '分配').tap()
  await button(page, '林晓雯').tap()
  await expect(page.getByText('确定要分配这2份合同吗？')).toBeVisible()
  await button(page, '确定').tap()
  await expect
    .poll(() => company.requests.find(({ path }) => path.endsWith('updateAssign'))?.fields)
    .toMatchObject({
      allotTo: '2',
    })
  await page.getByRole('searchbox').fill('')
  await page.keyboard.press('Enter')
  await expect(marks.first()).toBeVisible()
  await expect(page.getByRole('button', { name: /^选择/, pressed: true })).toHaveCount(0)
  await expect(page.getByText('业务员：林晓雯', { exact: true }).first()).toBeVisible()
})

test('products are found by their category', async ({ page, company }) => {
  await openList(page, company, '产品')
  await expect(page.getByText('种规格').first()).toBeVisible()
  await button(page, '筛选').tap()
  await page.getByRole('region', { name: '分类' }).getByRole('button').tap()
  await page.getByRole('option').first().tap()
  await button(page, '确认').tap()
  await button(page, '确定').tap()
  await expect(button(page, '筛选')).toHaveAttribute('aria-pressed', 'true')
  await expect.poll(() => company.requests.at(-1)?.fields.category).toMatch(/^\[1, \d+\]$/)
})
