import { expect, type Page } from '@playwright/test'
import { largePicture, picture, sentTo, stopClock, test } from './app'

const submit = (page: Page) => page.getByRole('button', { name: '提交' }).tap()
const button = (page: Page, name: string) => page.getByRole('button', { name })

test.describe('fields from descriptions', () => {
  test('each kind checks its value, then sends it and keeps it while the fields are away', async ({
    page,
    gallery,
  }) => {
    await page.goto(gallery('components/form_items'))
    await submit(page)
    await expect(page.getByText('此项必填')).toHaveCount(8)
    await expect(page.getByText('未知')).toHaveCount(0)
    await page.getByLabel('网站').fill('内部')
    await submit(page)
    await expect(page.getByText('网址格式不正确')).toBeVisible()

    await page.getByLabel('编码').fill(' 123456 ')
    await expect(page.getByText('5/5')).toHaveCSS('color', 'rgb(255, 77, 79)') // Its end did not fit.
    await page.getByLabel('网站').fill('example.com/a')
    await button(page, '选择等级').tap()
    await button(page, '甲').tap()
    await expect(button(page, '选择等级')).toHaveText('选择等级甲')
    await page.getByRole('group', { name: '标签' }).getByText('一个相当长的选项').tap()
    await page.getByRole('radiogroup', { name: '单选' }).getByText('甲').tap()
    for (const label of ['地区', '日期']) {
      await page.getByLabel(label).tap()
      await button(page, '确认').tap()
    }
    await page.getByText('含上门安装').tap()
    await page.getByLabel('人数').fill('3')
    await submit(page)
    const today = new Date().toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' })
    const sent =
      '{code: 12345, site: example.com/a, short: , single: 1, several: [2], radio: 1, boxes: [], ' +
      `tree: [1, 1], flag: true, day: ${today} 00:00:00.000, count: 3, floor: null}`
    await expect(page.locator('output')).toHaveText(sent)

    await page.getByText('收起').tap()
    await expect(page.getByLabel('编码')).toBeHidden()
    await page.getByText('收起').tap()
    await expect(page.getByLabel('人数')).toHaveValue('3')
    await submit(page)
    await expect(page.locator('output')).toHaveText(sent)
  })

  test("a record of the sample company fills its fields; a read-only form can't be changed", async ({
    page,
    gallery,
  }) => {
    await page.goto(`${gallery('components/form_items')}&like=customer&filled`)
    for (const text of ['展会', '制造业/机械', '上海/浦东', '2009-05-01'])
      await expect(page.getByText(text)).toBeVisible()
    await expect(page.getByRole('checkbox', { name: '照明' })).toBeChecked()
    await expect(page.getByLabel('公司邮箱')).toHaveValue('sales@example.com')
    await page.getByText('只读').tap()
    const controls = page.locator('[data-field]').locator('input, textarea, button')
    for (const control of await controls.all()) await expect(control).toBeDisabled()
  })
})

test('a stored text chooses the option of that number, and stays chosen beside another', async ({ page, gallery }) => {
  await page.goto(`${gallery('components/form_items')}&filled`)
  await expect(button(page, '选择等级')).toHaveText('选择等级甲')
  await expect(page.getByRole('radio', { name: '甲' })).toBeChecked()
  await expect(page.getByRole('checkbox', { name: '含上门安装' })).not.toBeChecked()
  const tags = page.getByRole('group', { name: '标签' })
  await tags.getByText('甲').tap()
  await expect(tags.getByRole('checkbox', { checked: true })).toHaveCount(2)
})

test('quantities: taps stop at the limits, typing takes digits only, a check refuses what is too much', async ({
  page,
  gallery,
}) => {
  await page.goto(gallery('components/quantities'))
  const field = (label: string) => page.locator('[data-field]', { has: page.getByLabel(label) })
  const box = page.getByLabel('配货')
  const [minus, plus] = ['减少', '增加'].map((name) => field('配货').getByRole('button', { name }))
  await expect(plus).toBeDisabled()
  await box.tap()
  await minus.tap()
  await expect(box).not.toBeFocused()
  await plus.tap()
  await expect(plus).toBeDisabled()

  const typed = [
    ['-5', '5'],
    ['007', '7'],
    ['1.5', '15'],
    ['123456789', '12345678'],
  ]
  for (const [text, left] of typed) {
    for (const _ of [1, 2]) {
      await box.fill(text)
      await expect(box).toHaveValue(left)
    }
  }
  await box.fill('')
  await expect(box).toHaveValue('')
  await expect(minus).toBeDisabled()
  await expect(page.locator('output')).toHaveText('4 5 7 15 12345678 0')

  await box.fill('6')
  await page.getByLabel('采购').fill('3')
  await submit(page)
  await expect(field('配货')).toContainText('配货数量超额')
  await expect(field('采购')).toContainText('采购数量超额')
  await minus.tap()
  await expect(box).toHaveValue('5')
  await expect(page.getByLabel('数目')).toHaveValue('3')
  await expect(page.getByLabel('只读数量')).toBeDisabled()
})

test('what is typed takes the place of a number, unless a second tap has placed the caret', async ({
  page,
  gallery,
}) => {
  await page.goto(gallery('components/quantities'))
  const box = page.getByLabel('配货')
  await box.tap()
  await page.keyboard.type('20')
  await expect(box).toHaveValue('20')
  await page.getByLabel('采购').tap()
  await box.tap()
  await box.tap()
  await page.keyboard.type('1')
  await expect(box).toHaveValue(/^\d{3}$/)
})

test('a quantity stays with its order line when lines before it go, and works without a form', async ({
  page,
  gallery,
}) => {
  await page.goto(gallery('components/quantities'))
  await page.getByLabel('甲').fill('0')
  await page.getByLabel('乙').fill('2')
  await button(page, '去掉第一行').tap()
  await expect(page.getByLabel('乙')).toHaveValue('2')
  await expect(page.getByLabel('丙')).toHaveValue('5')
  await submit(page)
  await expect(page.locator('output')).toContainText(/"number0":2,"number1":5/)
  await page.getByLabel('表单之外').fill('8')
  await expect(page.locator('output')).toHaveText(/ 8$/)
})

test.describe('attachments', () => {
  const add = (page: Page, name: string) => page.getByLabel('添加附件').setInputFiles(picture(name))

  test('join in the order in which they arrive; a refused one is explained', async ({ page, gallery, company }) => {
    const path = 'v1/cash/invoice/uploadFile'
    await page.goto(`${gallery('components/attachments')}&count=1`)
    const answerSlow = company.hold(path, { times: 1 })
    await add(page, '慢.png')
    await expect(page.getByLabel('上传中')).toBeVisible()
    await expect.poll(() => sentTo(company, path).length).toBe(1)
    await add(page, '快.png')
    await expect(page.getByAltText('快.png')).toBeVisible()
    await button(page, '删除第1个附件').tap()
    answerSlow()
    await expect(page.getByAltText('慢.png')).toBeVisible()
    await expect(page.locator('output')).toHaveText('[["快.png","png"],["慢.png","png"]]')

    company.behave(path, { raw: '{"success":false,"message":"图片不能超过5M"}' })
    await add(page, '大.png')
    await expect(page.getByText('图片不能超过5M')).toBeVisible()
    await expect(page.locator('img')).toHaveCount(2)

    const asked = sentTo(company, path).length
    await page.getByLabel('添加附件').setInputFiles(largePicture())
    await expect(page.getByText('图片不能超过20MB')).toBeVisible()
    expect(sentTo(company, path)).toHaveLength(asked)
  })

  test('twelve are enough, and all show though they were picked on another phone', async ({ page, gallery }) => {
    await page.goto(`${gallery('components/attachments')}&count=12`)
    const isDrawn = (image: HTMLImageElement) => image.naturalWidth > 0
    const images = page.locator('img')
    await expect(images).toHaveCount(12)
    for (const image of await images.all()) await expect.poll(() => image.evaluate(isDrawn)).toBe(true)
    await expect(page.getByLabel('添加附件')).toBeHidden()
    await images.first().tap() // Who wants a closer look takes nothing away.
    const cross = (await button(page, '删除第12个附件').boundingBox())!
    await page.touchscreen.tap(cross.x - 5, cross.y + 20) // barely missed
    await expect(images).toHaveCount(11)
    await expect(page.getByLabel('添加附件')).toBeAttached()
  })
})

test('a code is asked for once a minute, for a whole number only', async ({ page, gallery, company }) => {
  await stopClock(page)
  await page.goto(gallery('components/send_code'))
  const mobile = page.getByLabel('手机号')
  const send = button(page, '验证码')
  await mobile.tap()
  await page.keyboard.type('138 0013 800')
  await expect(send).toBeDisabled()
  await expect(mobile).toBeFocused()
  await submit(page)
  await expect(page.getByText('请输入正确手机号')).toBeVisible()
  await mobile.tap()
  await page.keyboard.type('0')
  await expect(mobile).not.toBeFocused()

  await send.tap()
  await expect(page.getByText('该手机号未注册')).toBeVisible()
  await expect(button(page, '60S')).toBeDisabled()
  await page.clock.runFor(1000)
  await expect(button(page, '59S')).toBeVisible()
  // The phone shows the message in another app, where no timer of this one runs.
  await page.clock.fastForward(59_000)
  await expect(send).toBeEnabled()

  const code = page.getByRole('textbox', { name: '验证码' })
  await code.tap()
  await page.keyboard.type('12a34567')
  await expect(code).toHaveValue('123456')

  company.behave('sendSms', { status: 500 })
  await send.tap()
  await expect(page.getByText('发送验证码出错，请待会重试！')).toBeVisible()
  const asked = company.requests.filter(({ path }) => path === 'sendSms').map(({ fields }) => fields)
  expect(asked).toEqual([
    { codeType: 'forgetPassword', mobile: '13800138000' },
    { codeType: 'forgetPassword', mobile: '13800138000' },
  ])
})
