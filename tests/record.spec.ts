import { expect } from '@playwright/test'
import { button, showScreen, test } from './app'

test('a record asks before it goes, says why it stays, and tells a refusal from a failure', async ({
  page,
  company,
}) => {
  const show = (id: number) => showScreen(page, company, `scheduleDetail&id=${id}`)
  const tap = (name: string) => page.getByRole('button', { name }).tap()

  company.behave('v1/office/schedule/getDetail', { status: 500, times: 1 })
  await show(5)
  await tap('没有加载到内容，点击重试')
  await expect(page.getByRole('definition').first()).toHaveText(/./)

  company.behave('v1/office/schedule/delete', { refuse: '日程正在进行', times: 1 })
  await tap('删除')
  await tap('确定')
  await expect(page.getByText('日程正在进行')).toBeVisible()
  await tap('取消')
  await tap('删除')
  await tap('确定')
  await expect(page.getByRole('heading', { name: '设置' })).toBeVisible()

  await show(5)
  await expect(page.getByText('该记录不存在或已被删除')).toBeVisible()
  await expect(page.getByText('点击重试')).toBeHidden()
})

test('who is refused what a form, a filter or a dialog needs reads why', async ({ page, company }) => {
  const reason = page.getByText('您的套餐已到期')
  const refuse = (path: string) => company.behave(path, { refuse: '您的套餐已到期' })
  refuse('v1/auth/user/allUsers')
  await showScreen(page, company, 'contractCreate')
  await expect(reason).toBeVisible()
  await expect(page.getByText('点击重试')).toHaveCount(0)

  refuse('v1/auth/user/getSalesman')
  await showScreen(page, company, 'customerClient')
  await button(page, '筛选').tap()
  await button(page, '业务员').tap()
  await expect(page.getByRole('region', { name: '业务员' }).locator(reason)).toBeInViewport()
  await button(page, '筛选').tap()

  refuse('v1/contact/getContact')
  await page.getByRole('button', { name: '联系' }).first().tap()
  await expect(reason.last()).toBeInViewport()
})
