import { expect, type Page } from '@playwright/test'
import {
  button,
  leaveForm,
  openMenu,
  openSignedIn,
  pressBack,
  pressBackTwice,
  sentTo,
  signIn,
  signOut,
  test,
} from './app'

// A phone that several people use, and people who do not wait for answers.

const field = (page: Page, label: string) => page.locator('input').and(page.getByLabel(label))

test('a sign-out that is answered late leaves the next user alone', async ({ page, company }) => {
  await openSignedIn(page, company)
  const answerSignOut = company.hold('logout', { times: 1 })
  await signOut(page)
  await expect(page.getByRole('button', { name: '正在退出...' })).toBeVisible()
  const answered = page.waitForResponse('**/api/logout')
  await openMenu(page, '业务看板')
  await button(page, '菜单').tap()
  await button(page, '退出登录').tap()
  await signIn(page, 'seller')
  await expect(button(page, '我的')).toBeVisible()
  answerSignOut()
  await answered
  await button(page, '我的').tap()
  await expect(page.getByText('林晓雯')).toBeVisible()
})

test('a second window follows who signs in and out in the first', async ({ page, company, context }) => {
  await openSignedIn(page, company)
  const other = await context.newPage()
  await other.goto(company.url)
  await button(other, '我的').tap()
  await expect(other.getByText('陈思远')).toBeVisible()

  await page.bringToFront()
  await signOut(page)
  await expect(other.getByPlaceholder('用户名')).toBeVisible()
  await signIn(page, 'seller')
  await expect(button(other, '我的')).toBeVisible()
  await other.bringToFront()
  await button(other, '我的').tap()
  await expect(other.getByText('林晓雯')).toBeVisible()
})

test('every way back of a signed-in user ends in the shell, which alone asks before the app is left', async ({
  page,
  company,
}) => {
  await page.goto('about:blank')
  await page.goto(company.url)
  await button(page, '忘记密码?').tap()
  const account = { 用户名: 'demo', 手机号: '+86 164 0000 0001', 验证码: '123456', 密码: 'velmoro' }
  for (const [label, text] of Object.entries(account)) await field(page, label).fill(text)
  await expect(field(page, '手机号')).toHaveValue('16400000001')
  await button(page, '重置密码').tap()
  await expect(page.getByText('今日数据看板')).toBeVisible()
  await button(page, '搜索客户').tap()
  await expect(page.getByRole('searchbox').or(page.getByPlaceholder('客户名称'))).toBeVisible()
  await button(page, '返回').tap()

  await openMenu(page, '业务看板')
  await expect(page.getByText('今日数据看板')).toBeVisible()
  await pressBack(page)
  await expect(button(page, '业务看板')).toBeVisible()
  await pressBackTwice(page)
  await expect(page).toHaveURL('about:blank')
})

test('an answer finds who has gone on to another screen: it is told, and takes nothing away', async ({
  page,
  company,
}) => {
  await page.goto(company.url)
  const answerSignIn = company.hold('login')
  const signedIn = page.waitForResponse('**/api/login')
  await signIn(page, 'demo')
  await button(page, '忘记密码?').tap()
  await field(page, '用户名').fill('demo')
  answerSignIn()
  await signedIn
  await field(page, '手机号').fill('16400000001')
  await field(page, '验证码').fill('123456')
  await field(page, '密码').fill('new')
  await expect(field(page, '用户名')).toHaveValue('demo')

  const answerReset = company.hold('forget/password')
  await button(page, '重置密码').tap()
  await leaveForm(page, '返回', '正在提交')
  answerReset()
  await expect(page.getByText('密码已重置，请用新密码登录')).toBeVisible()
  await expect(button(page, '忘记密码?')).toBeVisible()
})

test('what the last user was at ends with him: nothing goes out in the name of the next', async ({ page, company }) => {
  test.slow()
  await openSignedIn(page, company)
  await openMenu(page, '我的客户')
  await page.getByRole('article').first().getByRole('button').first().tap()
  company.behave('v1/contact/getContact', { raw: '{"data":[{"id":1,"realname":"周云"}]}' })
  await button(page, '跟进').tap()
  await page.getByLabel('跟进内容').fill('看过样品')
  // The form looks how the customer stands before it stores what came of it.
  const tellStatus = company.hold('v1/contact/getStatus')
  await button(page, '提交跟进记录').tap()
  await page.getByRole('dialog', { name: '请稍候' }).waitFor()
  await pressBack(page)
  await leaveForm(page, '关闭', '正在提交')
  await button(page, '关闭').tap()
  await button(page, '返回').tap()
  await signOut(page)
  await signIn(page, 'seller')
  await expect(button(page, '我的')).toBeVisible()

  const told = page.waitForResponse('**/getStatus/*')
  tellStatus()
  await told
  await button(page, '我的').tap()
  await expect(page.getByText('林晓雯')).toBeVisible()
  expect(sentTo(company, 'v1/dating/store')).toEqual([])
})

test('with a server in trouble there is still a way out, which moves under no finger', async ({ page, company }) => {
  const fail = company.hold('v1/system/company/getCompany', { status: 500 })
  company.behave('logout', { status: 500 })
  await openSignedIn(page, company)
  await button(page, '我的').tap()
  await expect(page.getByRole('status', { name: '加载中' })).toBeVisible()
  await expect(button(page, '退出登录')).toBeHidden()
  fail()
  await expect(page.getByText('点击重试')).toBeVisible()
  await button(page, '退出登录').tap()
  await button(page, '确定').tap()
  await expect(page.getByPlaceholder('用户名')).toBeVisible()
})

test('what comes in place of an offer to try again takes no tap that was meant for that', async ({ page, company }) => {
  await page.clock.install()
  company.behave('v1/profile', { status: 500, times: 2 }) // at the start, and in the shell
  await openSignedIn(page, company)
  await button(page, '我的').tap()
  await page.getByText('点击重试').waitFor()
  const wayOut = button(page, '退出登录')
  const { y } = (await wayOut.boundingBox())!
  const takesTaps = wayOut.evaluate(
    (element, before) =>
      new Promise((tell) =>
        new MutationObserver(() => {
          const { x, y } = element.getBoundingClientRect()
          if (y < before) tell(element.contains(document.elementFromPoint(x + 9, y + 9)))
        }).observe(document.body, { childList: true, subtree: true }),
      ),
    y,
  )
  await page.clock.fastForward(10_000)
  expect(await takesTaps).toBe(false)
  await wayOut.tap()
  await expect(page.getByText('确定要退出登录吗？')).toBeVisible()
})

test('a slow server does not hold the start', async ({ page, company }) => {
  for (const path of ['update_version', 'v1/permissions']) company.hold(path)
  await openSignedIn(page, company)
  await page.evaluate(() => localStorage.removeItem('update_check_time'))
  await page.reload()
  await expect(button(page, 'CRM')).toBeVisible()
})

test('a user and permissions that come late bring their button to the list that is open', async ({ page, company }) => {
  await page.clock.install()
  company.behave('v1/permissions', { status: 500, times: 2 }) // at the start, and in the shell
  company.behave('v1/profile', { status: 500, times: 1 })
  await openSignedIn(page, company)
  await button(page, '我的客户').tap()
  await expect(page.getByRole('article').first()).toBeVisible()
  await expect(button(page, '新增客户')).toBeHidden()
  await expect(async () => {
    await page.clock.runFor(10_000)
    await expect(button(page, '新增客户')).toBeVisible({ timeout: 1000 })
  }).toPass()
})

test('a newer version is looked for twice a day, a lost look is made up for, and a forced one is offered at each start', async ({
  page,
  company,
}) => {
  const waitHalfDay = () =>
    page.evaluate(() => localStorage.setItem('update_check_time', String(Date.now() - 12 * 60 * 60 * 1000)))
  const newVersion = { versionName: 'V9', content: '更快' }
  company.offerVersion(newVersion)
  company.behave('update_version', { status: 500, times: 1 })
  await page.goto(company.url)
  await expect(page.getByPlaceholder('用户名')).toBeVisible()
  await page.reload()
  await button(page, '暂不升级').tap()
  await expect(page.getByPlaceholder('用户名')).toBeVisible()
  await page.reload()
  await expect(page.getByPlaceholder('用户名')).toBeVisible()
  expect(sentTo(company, 'update_version')).toHaveLength(2)

  company.offerVersion({ ...newVersion, isForce: 1 })
  await waitHalfDay()
  for (const _ of ['first', 'next']) {
    await page.reload()
    await expect(button(page, '立即升级')).toBeVisible()
  }
})
