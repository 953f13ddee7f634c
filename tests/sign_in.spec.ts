import { expect } from '@playwright/test'
import { openSignedIn, pressBack, test } from './app'

test.beforeEach(async ({ page, company }) => {
  await page.goto(company.url)
  await expect(page.getByPlaceholder('用户名')).toBeVisible()
})

test('a salesperson signs in', async ({ page, company }) => {
  const name = page.getByPlaceholder('用户名')
  const password = page.getByPlaceholder('密码')
  const submit = page.getByRole('button', { name: '提交' })

  await password.press('Enter')
  await expect(page.getByText('请输入用户名')).toBeVisible()
  await name.fill('demo')
  await name.press('Enter')
  await expect(password).toBeFocused()
  await password.fill('wrong')
  await password.press('Enter')
  await expect(page.getByText('用户名或密码')).toBeVisible()

  await company.close()
  await submit.tap()
  await expect(page.getByText('请求出错，请重试!')).toBeVisible()
  await company.restart()

  await expect(name).toHaveValue('demo')
  await password.fill('velmoro')
  await expect(page.getByText('请求出错，请重试!')).toBeHidden()
  await submit.tap()
  await expect(page.getByText('杭州禾木智能设备有限公司')).toBeVisible()
  await pressBack(page)
  await expect(name).toBeHidden()
})

test('an expired sign-in leads back to the login screen, and only once', async ({ page, company }) => {
  await openSignedIn(page, company)
  await expect(page.getByText('杭州禾木智能设备有限公司')).toBeVisible()

  company.expireTokens()
  await page.reload()
  await expect(page.getByText('登录已过期，请重新登录')).toBeVisible()
  await expect(page.getByPlaceholder('用户名')).toBeVisible()
  await page.reload()
  await expect(page.getByPlaceholder('用户名')).toBeVisible()
  await expect(page.getByText('登录已过期，请重新登录')).toBeHidden()
})

test('a start goes on by itself when the next screen does not come at first', async ({ page, company }) => {
  let isCutOff = true
  await page.route('**/assets/dashboard-*', (route) => (isCutOff ? route.abort() : route.continue()))
  await openSignedIn(page, company)
  await expect(page.getByText('请重试！')).toBeVisible()
  isCutOff = false
  await expect(page.getByRole('button', { name: 'CRM' })).toBeVisible()
})
