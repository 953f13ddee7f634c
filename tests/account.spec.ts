import { expect, type Page } from '@playwright/test'
import {
  button,
  largePicture,
  leaveForm,
  openMenu,
  openSignedIn,
  picture,
  pressBack,
  sentTo,
  showScreen,
  signIn,
  signOut,
  test,
} from './app'

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })

test('a new user registers, looks round, changes picture and password, and leaves nothing to the next one', async ({
  page,
  company,
}) => {
  test.slow()
  await page.goto(company.url)
  await button(page, '去注册').tap()
  await page.getByLabel('用户名').fill('ouyang')
  await page.getByLabel('手机号').fill('13900000001')
  await button(page, '验证码').tap()
  await expect(page.getByText('发送验证码成功，请注意查收！')).toBeVisible()
  const code = page.getByRole('textbox', { name: '验证码' })
  await code.fill('123456')
  // The styles that a screen brings along have the last word.
  await expect(code).toHaveCSS('font-size', '18px')
  await page.getByLabel('密码').fill('first')
  await button(page, '注册').tap()
  await expect(heading(page, '今日数据看板')).toBeVisible()
  expect(sentTo(company, 'register')[0]).toMatchObject({ spec_id: '2' })
  await button(page, '菜单').tap()
  await button(page, '退出登录').tap()

  await signIn(page, 'ouyang', 'first')
  for (const tab of ['待办', '数据', 'CRM']) {
    await button(page, tab).tap()
    await expect(heading(page, tab)).toBeVisible()
  }
  await button(page, '业务看板').tap()
  await button(page, '菜单').tap()
  await button(page, '设置').tap()

  await button(page, '个人资料').tap()
  await page.getByLabel('更换头像').setInputFiles(picture('照片 2027.01'))
  await page.getByLabel('真实姓名').fill('欧阳')
  await button(page, '提交').tap()
  await expect(page.getByText('保存成功')).toBeVisible()

  await button(page, '修改密码').tap()
  await page.getByLabel('原密码').fill('first')
  await page.getByLabel('新密码').fill(' next ')
  await page.getByLabel('新密码').press('Enter')
  await expect(page.getByText('密码修改成功')).toBeVisible()

  await button(page, '返回').tap()
  const drawer = page.getByRole('dialog', { name: '菜单' })
  await expect(drawer.locator('img')).toHaveAttribute('src', /\/files\/upload\//)
  await expect(drawer).toContainText('欧阳')
  await pressBack(page) // the drawer
  await button(page, '返回').tap()
  await signOut(page)

  await signIn(page, 'ouyang', 'next')
  await expect(page.getByText('用户名或密码错误')).toBeVisible()
  await signIn(page, 'ouyang', ' next ')
  await signOut(page)
  await signIn(page, 'seller')
  await button(page, '我的').tap()
  await expect(page.getByText('林晓雯')).toBeVisible()
  await pressBack(page)
  await expect(page.getByText('再按一次退出APP')).toBeVisible()
  await expect(page.getByText('林晓雯')).toBeVisible()
  await expect(page.getByText('欧阳')).toHaveCount(0)
})

test('signing in works above an open keyboard, and stays busy until the code of the next screen has come', async ({
  page,
  company,
}) => {
  let bring = () => {}
  const brought = new Promise<void>((resume) => {
    bring = resume
  })
  await page.route('**/assets/dashboard-*', (route) => brought.then(() => route.continue()))
  await page.goto(company.url)
  await page.getByPlaceholder('用户名').fill('demo')
  await page.getByPlaceholder('密码').fill('velmoro')
  await page.setViewportSize({ width: 360, height: 390 })
  await expect(button(page, '提交')).toBeInViewport({ ratio: 1 })

  const signedIn = page.waitForResponse('**/api/login')
  await button(page, '提交').tap()
  await signedIn
  await expect(page.getByRole('button', { name: '登录中...' })).toBeVisible()
  bring()
  await expect(heading(page, '杭州禾木智能设备有限公司')).toBeVisible()
})

async function openSettings(page: Page) {
  await openMenu(page, '业务看板')
  await button(page, '菜单').tap()
  await button(page, '设置').tap()
}

const account = { 手机号: '16400000001', 验证码: '123456', 密码: 'new' }
const forms = [
  {
    path: 'register',
    way: ['去注册'],
    typed: { 用户名: 'ouyang', ...account },
    submit: ['注册', '注册中...'],
    failure: '请求出错，请重试!',
    success: '今日数据看板',
  },
  {
    path: 'forget/password',
    way: ['忘记密码?'],
    typed: { 用户名: 'demo', ...account },
    submit: ['重置密码', '重置中...'],
    failure: '请重试！',
    success: '今日数据看板',
  },
  {
    path: 'v1/auth/user/profileSave',
    isSignedIn: true,
    way: ['我的', '修改密码'],
    typed: { 原密码: 'velmoro', 新密码: 'new' },
    submit: ['提交', '提交中...'],
    failure: '请重试！',
    success: '密码修改成功',
  },
]

for (const { path, isSignedIn, way, typed, submit, failure, success } of forms) {
  test(`without a network, ${path} keeps what was typed and can be sent again`, async ({ page, company }) => {
    company.behave('productSpecs', { status: 500, times: 1 }) // registration needs them and asks again
    if (isSignedIn) await openSignedIn(page, company)
    else await page.goto(company.url)
    for (const name of way) await button(page, name).tap()
    const field = (label: string) => page.locator('input').and(page.getByLabel(label))
    await expect(button(page, submit[0])).toBeVisible()
    for (const [label, text] of Object.entries(typed)) await field(label).fill(text)

    const breakOff = company.hold(path, { breakOff: true })
    await button(page, submit[0]).tap()
    await expect(page.getByRole('button', { name: submit[1] })).toBeDisabled()
    breakOff()
    await expect(page.getByText(failure)).toBeVisible()
    if (await page.getByRole('dialog').isVisible()) await button(page, '取消').tap()
    for (const [label, text] of Object.entries(typed)) await expect(field(label)).toHaveValue(text)
    company.calm()
    await button(page, submit[0]).tap()
    await expect(page.getByText(success)).toBeVisible()
  })
}

test('a profile that cannot be loaded or saved can be tried again, and shows a picture only once it is saved', async ({
  page,
  company,
}) => {
  await page.clock.install()
  await openSignedIn(page, company)
  await openSettings(page)
  company.behave('v1/auth/user/profile', { status: 500, times: 1 })
  await button(page, '个人资料').tap()
  await page.getByText('点击重试').tap()
  await page.getByLabel('更换头像').setInputFiles(largePicture())
  await expect(page.getByText('图片不能超过20MB')).toBeVisible()
  await page.getByLabel('更换头像').setInputFiles('public/icons/192.png')
  await button(page, '清除').tap()

  company.behave('upload/avatars/picture', { status: 500, times: 1 })
  await button(page, '提交').tap()
  await expect(page.getByText('请重试！')).toBeVisible()
  await expect(page.getByText('请重试！')).toBeHidden()
  expect(sentTo(company, 'v1/auth/user/profileSave')).toEqual([])

  company.behave('v1/auth/user/profileSave', { refuse: '资料审核中', times: 1 })
  await button(page, '提交').tap()
  await expect(page.getByText('资料审核中')).toBeVisible()
  expect(sentTo(company, 'v1/auth/user/profileSave')).toMatchObject([
    { real_name: '陈思远', birthday: '', avatar_location: expect.stringMatching(/^\/files/) },
  ])
  await leaveForm(page, '关闭')
  await button(page, '返回').tap()
  await expect(page.getByRole('dialog', { name: '菜单' }).locator('img')).toHaveAttribute('src', /\/files\/avatar\//)

  await button(page, '设置').tap()
  await button(page, '个人资料').tap()
  await page.getByLabel('更换头像').setInputFiles('public/icons/192.png')
  await page.getByLabel('真实姓名').fill('陈远')
  company.behave('upload/avatars/picture', { refuse: '请选择图片', times: 1 })
  await button(page, '提交').tap()
  await expect(page.getByText('请选择图片')).toBeVisible()
  company.behave('v1/profile', { status: 500, times: 1 })
  await button(page, '提交').tap()
  await expect(page.getByText('保存成功')).toBeVisible()
  await button(page, '返回').tap()
  const menu = page.getByRole('dialog', { name: '菜单' })
  await expect.poll(() => page.clock.fastForward(10_000).then(() => menu.textContent())).toContain('陈远')
})

test('registration names what is missing, also the edition when the server proposes none', async ({
  page,
  company,
}) => {
  const editions = {
    data: {
      lists: [
        { value: 1, label: '标准版' },
        { value: 3, label: '旗舰版' },
      ],
      selectSpecId: 2,
    },
  }
  company.behave('productSpecs', { raw: JSON.stringify(editions) })
  await page.goto(company.url)
  await button(page, '去注册').tap()
  await expect(button(page, '版本 请选择版本')).toBeVisible()
  const send = () => button(page, '注册').tap()
  await send()
  for (const text of ['请选择版本', '请输入用户名', '请输入正确手机号', '请输入密码']) {
    await expect(page.getByRole('alert').getByText(text)).toBeVisible()
  }
  await button(page, '版本 请选择版本').tap()
  await button(page, '旗舰版').tap()
  await page.getByLabel('用户名').fill('ouyang')
  await page.getByLabel('手机号').fill('13900000001')
  await page.getByLabel('密码').fill('first')
  await page.getByText('我已阅读并同意').tap()
  await send()
  await expect(page.getByText('请填写验证码')).toBeVisible()
  const code = page.getByRole('textbox', { name: '验证码' })
  await code.fill('123456')
  await code.press('Enter')
  await expect(page.locator('input:focus')).toHaveCount(0)
  await pressBack(page)
  await expect(page.getByText('未提交的内容会丢失')).toBeVisible()
  await send()
  await expect(page.getByText('请勾选隐私政策')).toBeVisible()
  expect(sentTo(company, 'register')).toEqual([])

  await button(page, '《隐私政策》').tap()
  await expect(page.frameLocator('iframe').getByText('示例公司的隐私政策')).toBeVisible()
  // A page from outside must not reach what the app keeps.
  expect(await page.frames()[1].evaluate(() => self.origin)).toBe('null')
  await expect(page.getByRole('status', { name: '加载中' })).toHaveCount(0)
  await button(page, '关闭').tap()
  await page.getByText('我已阅读并同意').tap()
  await send()
  await expect(heading(page, '今日数据看板')).toBeVisible()
  expect(sentTo(company, 'register')[0]).toMatchObject({ spec_id: '3' })
})

test('an odd profile opens, and an empty text that came as a list or a map goes back as a text', async ({
  page,
  company,
}) => {
  const data = { real_name: '陈思远', qq: [], zipcode: {}, picture: '1.jpg' }
  company.behave('v1/auth/user/profile', { raw: JSON.stringify({ data }) })
  await showScreen(page, company, 'userInfo')
  await page.getByLabel('真实姓名').fill('陈远')
  await button(page, '提交').tap()
  await expect.poll(() => sentTo(company, 'v1/auth/user/profileSave')).toMatchObject([{ qq: '', zipcode: '' }])
})

test('the search for a newer version tells a failure from none, and ends with the offer', async ({ page, company }) => {
  await openSignedIn(page, company)
  await openSettings(page)
  const row = button(page, '版本更新')
  const fail = company.hold('update_version', { status: 500, times: 1 })
  await row.tap()
  await expect(button(page, '正在检查更新...')).toBeDisabled()
  fail()
  await expect(page.getByText('请求出错，请重试!')).toBeVisible()
  await row.tap()
  await expect(page.getByText('恭喜你，已经是最新版啦!')).toBeVisible()

  company.offerVersion({ versionName: 'V9', content: '更快' })
  await row.tap()
  await expect(page.getByText('更快')).toBeVisible()
  await expect(row).toBeHidden()
  await pressBack(page)
  await expect(row).toBeEnabled()
})
