import { expect, type Locator, type Page } from '@playwright/test'
import { test } from './app'

const submit = (page: Page) => page.getByRole('button', { name: '提交' }).tap()
async function sent(page: Page) {
  const output = page.locator('main > output')
  await expect(output).not.toBeEmpty()
  return JSON.parse(await output.innerText())
}

// Puts the caret where a user would tap.
const caretTo = (field: Locator, place: number) =>
  field.evaluate((input: HTMLInputElement, at) => input.setSelectionRange(at, at), place)
const caretOf = (field: Locator) => field.evaluate((input: HTMLInputElement) => input.selectionStart)

test.describe('a form', () => {
  test.beforeEach(({ page, gallery }) => page.goto(gallery('toolkit/form')).then(() => {}))

  test('shows what is wrong, leads to the first wrong field and sends what was entered', async ({ page }) => {
    const name = page.getByLabel('客户名称')
    await expect(name).toHaveValue('华东贸易')
    await name.fill('')
    await page.getByLabel('手机号码').fill('138')
    await page.getByLabel('邮箱账号').fill('li@')
    await submit(page)
    for (const message of ['请填写客户名称', '请填写正确的手机号码', '请输入密码', '邮箱格式不正确']) {
      await expect(page.getByText(message)).toBeVisible()
    }
    await expect(name).toBeFocused()
    await expect(name).toBeInViewport({ ratio: 1 })
    await expect(name).toHaveAccessibleDescription('请填写客户名称')

    await name.fill(' 李记 ')
    await expect(page.getByText('请填写客户名称')).toBeHidden()
    await page.getByLabel('手机号码').fill('13800138000')
    await page.getByPlaceholder('密码').fill(' pw ')
    await page.getByLabel('邮箱账号').fill('')
    await page.getByText('价格').tap()
    await page.getByText('质量').tap()
    await page.getByLabel('增加').tap()
    await submit(page)
    expect(await sent(page)).toEqual({
      name: '李记',
      mobile: '13800138000',
      password: ' pw ',
      kind: '电子发票',
      email: '',
      interests: [0],
      count: 2,
      remark: '',
      consent: false,
    })
  })

  test("the keyboard's key leads on, and at the last field it submits", async ({ page }) => {
    const [name, mobile, password] = [
      page.getByLabel('客户名称'),
      page.getByLabel('手机号码'),
      page.getByPlaceholder('密码'),
    ]
    await name.tap()
    await expect(name).toHaveAttribute('enterkeyhint', 'next')
    await expect(password).toHaveAttribute('enterkeyhint', 'done')
    await page.keyboard.press('Enter')
    await expect(mobile).toBeFocused()
    await page.keyboard.type('13800138000')
    await page.keyboard.press('Enter')
    await expect(password).toBeFocused()
    await page.keyboard.type('pw')
    await page.keyboard.press('Enter')
    await expect(password).not.toBeFocused()
    expect(await sent(page)).toMatchObject({ mobile: '13800138000', password: 'pw' })

    const [address, contact] = [page.getByLabel('邮箱账号'), page.getByLabel('联系人')]
    await address.tap()
    await expect(address).toHaveAttribute('enterkeyhint', 'next')
    await page.keyboard.press('Enter')
    await expect(contact).toBeFocused()
    await expect(contact).toHaveAttribute('enterkeyhint', 'done')
    await page.keyboard.press('Enter')
    await expect(contact).not.toBeFocused()
  })

  test('a field that goes away returns with its text and is not checked meanwhile', async ({ page }) => {
    const address = page.getByLabel('邮箱账号')
    await address.fill('li@')
    await page.getByText('纸质发票').tap()
    await expect(address).toBeHidden()
    await page.getByLabel('手机号码').fill('13800138000')
    await page.getByPlaceholder('密码').fill('pw')
    await submit(page)
    expect(await sent(page)).toMatchObject({ kind: '纸质发票', email: 'li@' })
    await page.getByText('电子发票').tap()
    await expect(address).toHaveValue('li@')
  })

  test('the keyboard opens and closes over a long form without harm', async ({ page }) => {
    const remark = page.getByLabel('备注')
    await remark.tap()
    await page.keyboard.type('第一行')
    await page.keyboard.press('Enter')
    await page.keyboard.type('第二行')
    const height = (await remark.boundingBox())!.height
    await page.keyboard.type('\n\n')
    expect((await remark.boundingBox())!.height).toBeGreaterThan(height)
    await caretTo(remark, 2)
    for (const size of [430, 780]) {
      await page.setViewportSize({ width: 360, height: size })
      await expect(remark).toBeFocused()
      await expect(page.locator('[data-field="remark"]')).toBeInViewport({ ratio: 1 })
      await expect(remark).toHaveValue('第一行\n第二行\n\n')
      expect(await caretOf(remark)).toBe(2)
    }
  })

  test('composed Chinese text is neither lost nor cut before its end', async ({ page }) => {
    const devtools = await page.context().newCDPSession(page)
    const compose = (text: string) =>
      devtools.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
    const name = page.getByLabel('客户名称')
    await name.fill('一二三四五六七八')
    await caretTo(name, 2)
    await compose('zhong')
    await expect(name).toHaveValue('一二zhong三四五六七八')
    await compose("zhong'guo")
    await devtools.send('Input.insertText', { text: '中国' })
    await expect(name).toHaveValue('一二中国三四五六七八')
    expect(await caretOf(name)).toBe(4)
    await compose('ren')
    await devtools.send('Input.insertText', { text: '人' })
    await expect(name).toHaveValue('一二中国三四五六七八')
  })

  test('a filter keeps the caret where the user types', async ({ page }) => {
    const mobile = page.getByLabel('手机号码')
    await mobile.fill('138-0013-8000')
    await expect(mobile).toHaveValue('13800138000')
    await caretTo(mobile, 3)
    await page.keyboard.press('Backspace')
    await page.keyboard.type('x9y')
    await expect(mobile).toHaveValue('13900138000')
    expect(await caretOf(mobile)).toBe(3)
  })
})

test('a double tap on a button counts once, a busy one takes none', async ({ page, gallery }) => {
  await page.goto(gallery('toolkit/controls'))
  const button = page.getByRole('button', { name: '提交' })
  await button.dblclick()
  await expect(page.getByText('点击1次')).toBeVisible()
  await button.tap()
  await expect(page.getByText('点击2次')).toBeVisible()
  await page.getByRole('button', { name: '登录中...' }).tap({ force: true })
  await expect(page.getByText('点击2次')).toBeVisible()
})
