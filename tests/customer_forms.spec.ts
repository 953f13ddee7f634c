import { expect, type Page } from '@playwright/test'
import type { DemoServer } from '../demo/main'
import { ask, button, choose, leaveForm, openSignedIn, pressBack, sentTo, test } from './app'

const people = [
  { id: 1, realname: '周云', mobile: '13800138000' },
  { id: 2, realname: '孙晓峰', mobile: '13900139000' },
]

/** A screen by itself, above that of the settings. */
async function openScreen(page: Page, company: DemoServer, query: string) {
  await openSignedIn(page, company)
  await page.goto(`${company.url}/gallery.html?show=toolkit/screen&${query}`)
}

const isClosed = (page: Page) => expect(page.getByRole('heading', { name: '设置' })).toBeVisible()

async function type(page: Page, texts: Readonly<Record<string, string>>) {
  for (const [label, text] of Object.entries(texts)) await page.getByLabel(label, { exact: true }).fill(text)
}

interface Form {
  readonly query: string
  readonly typed: Readonly<Record<string, string>>
  readonly chosen?: Readonly<Record<string, string>>
  readonly submit?: string
  readonly path: string
  readonly sent: Record<string, unknown>
}

const company = { 公司名称: '杭州云杉科技有限公司', 税务登记号: '91330106MA2B', 地址: '文一西路969号' }
const forms: readonly Form[] = [
  {
    query: 'route=customerAdd',
    typed: { 客户名称: ' 杭州云杉科技有限公司 ', 联系人: '周云', 手机号码: '13800138000', 备注: '展会上认识' },
    chosen: { 选择状态: '意向客户', 选择客户来源: '展会' },
    path: 'v1/customer/store',
    sent: { name: '杭州云杉科技有限公司', realname: '周云', mobile: '13800138000', source: '2', remark: '展会上认识' },
  },
  {
    query: 'route=customerAddContact&id=7&name=宏达医疗',
    typed: { 真实姓名: '周云', 手机号码: '13800138000', 职位: '总经理' },
    path: 'v1/contact/store',
    sent: { realname: '周云', mobile: '13800138000', position: '总经理', customerId: '7' },
  },
  {
    query: 'route=customerAddDating&id=7',
    typed: { 跟进内容: '看过样品，等报价' },
    chosen: { 状态选择: '意向客户', 联系人选择: '孙晓峰' },
    path: 'v1/dating/store',
    submit: '提交跟进记录',
    sent: { id: '7', comment: '看过样品，等报价', status: 'interested', nextDating: '0', nextComment: '' },
  },
  {
    query: 'route=customerAddInvoice&id=7',
    typed: { ...company, 手机号码: '13800138000', 开户银行: '招商银行', 账号: '5712' },
    path: 'v1/customerInvoice/addCustomerInvoice',
    sent: { invoiceTitle: company.公司名称, registedAddress: company.地址, bankAccount: '5712', customer: '7' },
  },
]

for (const { query, typed, chosen = {}, path, submit = '提交', sent } of forms) {
  test(`${path}: what was typed outlasts keyboard, chooser, a swipe back and failures, and goes out once`, async ({
    page,
    company,
  }) => {
    company.behave('v1/contact/getContact', { raw: JSON.stringify({ data: people }) })
    await openScreen(page, company, query)
    await type(page, typed)
    await page.setViewportSize({ width: 360, height: 390 })
    await choose(page, chosen)
    await page.setViewportSize({ width: 360, height: 780 })
    await pressBack(page)
    await expect(page.getByText('再按一次返回')).toBeVisible()

    const failures = [
      [{ refuse: '现在不行' }, '现在不行'],
      [{ breakOff: true }, '请重试！'],
    ] as const
    for (const [behaviour, message] of failures) {
      company.behave(path, behaviour)
      await button(page, submit).tap()
      await expect(page.getByText(message)).toBeVisible()
      if (await button(page, '取消').isVisible()) await button(page, '取消').tap()
      for (const [label, text] of Object.entries(typed))
        await expect(page.getByLabel(label, { exact: true })).toHaveValue(text)
    }
    company.calm()
    const before = sentTo(company, path).length
    await button(page, submit).tap()
    await isClosed(page)
    expect(sentTo(company, path)).toHaveLength(before + 1)
    expect(sentTo(company, path).at(-1)).toMatchObject(sent)
  })
}

test('what is pasted arrives whole, however other apps write it', async ({ page, company }) => {
  const { query, typed, path, sent } = forms[3]
  await openScreen(page, company, query)
  const pasted = { 手机号码: '\u202d(+86) 138\u00a00013\u00a08000\u202c', 账号: ' 6222 0212 0200 1234 567' }
  await type(page, { ...typed, ...pasted })
  await button(page, '提交').tap()
  await isClosed(page)
  expect(sentTo(company, path)).toMatchObject([{ ...sent, phone: '13800138000', bankAccount: '6222021202001234567' }])
})

test('what arrived though the answer got lost is not stored again', async ({ page, company }) => {
  test.slow()
  // Some servers date a follow-up by its entry.
  await page.route('**/v1/dating/getDatings', async (route) => {
    const response = await route.fetch()
    const { lists, ...rest } = await response.json()
    const dated = lists.map((dating: object) => ({ ...dating, createdDate: '2020-01-01 08:00' }))
    await route.fulfill({ response, json: { ...rest, lists: dated } })
  })
  for (const { query, typed, chosen = {}, path, submit = '提交' } of forms) {
    await openScreen(page, company, query)
    await type(page, typed)
    await choose(page, path === 'v1/dating/store' ? { 联系人选择: '周云' } : chosen)
    company.behave(path, { loseAnswer: true })
    await button(page, submit).tap()
    await expect(page.getByText('请重试！')).toBeVisible()
    company.calm()
    if (await button(page, '取消').isVisible()) await button(page, '取消').tap()
    await button(page, submit).tap()
    await isClosed(page)
    expect(sentTo(company, path)).toHaveLength(1)
  }
})

test('a slow server gets it once: the next tap waits for the end of the first', async ({ page, company }) => {
  const { query, typed, path } = forms[1]
  await page.clock.install()
  await openScreen(page, company, query)
  await type(page, typed)
  const answerLate = company.hold(path)
  await button(page, '提交').tap()
  await expect.poll(() => sentTo(company, path)).toHaveLength(1)
  await page.clock.fastForward(16_000)
  await expect(page.getByText('请重试！')).toBeVisible()
  await button(page, '提交').tap()
  await expect(page.getByRole('dialog', { name: '请稍候' })).toBeVisible()
  answerLate()
  await isClosed(page)
  await expect(page.getByText('新增成功')).toBeVisible() // in place of the earlier words
  expect(sentTo(company, path)).toHaveLength(1)
})

test('who leaves a form hears how its save ended, also when nothing had come for long', async ({ page, company }) => {
  const { query, typed, path } = forms[1]
  await page.clock.install()
  for (const isTold of [true, false]) {
    await openScreen(page, company, query)
    await type(page, typed)
    const answerLate = company.hold(path)
    await button(page, '提交').tap()
    await page.getByRole('dialog', { name: '请稍候' }).waitFor()
    if (isTold) {
      await page.clock.fastForward(16_000)
      await page.getByText('请重试！').waitFor()
    } else await pressBack(page)
    await leaveForm(page, '关闭', isTold ? undefined : '正在提交')
    await isClosed(page)
    if (!isTold) await page.clock.fastForward(16_000)
    await expect(page.getByText('请重试！')).toBeHidden()
    answerLate()
    await expect(page.getByText('新增成功')).toBeVisible()
  }
})

test('while nobody tells whether an invoice title has arrived, it is not stored again', async ({ page, company }) => {
  const { query, typed, path } = forms[3]
  await openScreen(page, company, query)
  await type(page, typed)
  company.behave(path, { loseAnswer: true })
  await button(page, '提交').tap()
  await expect(page.getByText('请重试！')).toBeVisible()
  await expect(page.getByText('请重试！')).toBeHidden()
  for (const lookup of ['v1/customer/show', 'v1/customerInvoice/getCustomerInvoiceByCustomer']) {
    company.behave(lookup, { status: 500 })
  }
  await button(page, '提交').tap()
  await expect(page.getByText('请重试！')).toBeVisible()
  expect(sentTo(company, path)).toHaveLength(1)
  company.calm()
  await button(page, '提交').tap()
  await isClosed(page)
  expect(sentTo(company, path)).toHaveLength(1)
})

test('an invoice title can be mended where a colleague had entered one, too', async ({ page, company }) => {
  const { query, typed, path, sent } = forms[3]
  const others = { ...sent, taxNumber: '9133', phone: '1', bankName: '1' }
  await ask(company, 'demo', path, others as Record<string, string>)
  await page.clock.install()
  await openScreen(page, company, query)
  await type(page, typed)
  const answerLate = company.hold(path)
  await button(page, '提交').tap()
  await expect.poll(() => sentTo(company, path)).toHaveLength(2)
  await page.clock.fastForward(16_000)
  await expect(page.getByText('请重试！')).toBeVisible()
  await type(page, { 账号: '5713' })
  answerLate()
  await expect(page.getByText('保存成功')).toBeVisible()
  await button(page, '提交').tap()
  await isClosed(page)
  expect(sentTo(company, path)).toHaveLength(2)
  expect(sentTo(company, 'v1/customerInvoice/updateCustomerInvoice')).toMatchObject([{ bankAccount: '5713' }])
})

test('a form opens whole or not at all', async ({ page, company }) => {
  test.slow()
  const parts = [
    ['customerAdd', 'v1/system/config/getConfigs', 'v1/system/custom/getCustoms'],
    ['customerEdit', 'v1/system/custom/getCustoms', 'v1/customer/show'],
    ['customerEditContact', 'v1/system/custom/getCustoms', 'v1/contact/show'],
    ['customerAddDating', 'v1/contact/getStatus', 'v1/system/config/getConfigs', 'v1/contact/getContact'],
  ]
  for (const [route, ...paths] of parts) {
    for (const path of paths) {
      company.behave(path, { status: 500 })
      await openScreen(page, company, `route=${route}&id=7`)
      await expect(page.getByText('没有加载到内容')).toBeVisible()
      company.calm()
      if (path === paths[0]) await page.getByText('没有加载到内容').tap()
      else await page.evaluate(() => dispatchEvent(new Event('online')))
      await expect(page.getByRole('button', { name: '提交' })).toBeVisible()
    }
  }
  await openScreen(page, company, 'route=customerEdit&id=99999')
  await expect(page.getByText('该记录不存在或已被删除')).toBeVisible()
  await expect(page.getByText('重试')).toHaveCount(0)
})

test('a changed record goes out whole, an unchanged one not at all', async ({ page, company }) => {
  await openScreen(page, company, 'route=customerEdit&id=7')
  await button(page, '提交').tap()
  await isClosed(page)
  expect(sentTo(company, 'v1/customer/update')).toEqual([])

  await openScreen(page, company, 'route=customerEdit&id=7')
  await page.getByRole('button', { name: '所在地区' }).tap()
  await button(page, '确认').tap()
  await type(page, { 客户名称: '宏达医疗' })
  await button(page, '提交').tap()
  await expect(page.getByText('保存成功')).toBeVisible()
  await isClosed(page)
  expect(sentTo(company, 'v1/customer/update')).toMatchObject([
    {
      id: '7',
      name: '宏达医疗',
      status: 'potential',
      area: '101',
      foundedOn: expect.stringMatching(/^[\d-]{10} 00:00:00.000$/),
    },
  ])
})

test('the states of a follow-up are those of the customer as it is when saved', async ({ page, company }) => {
  const signed = { status: 'signed', follow_status: 'growing' }
  company.behave('v1/contact/getContact', { raw: JSON.stringify({ data: people.slice(0, 1) }) })
  await openScreen(page, company, 'route=customerAddDating&id=8')
  await expect(page.getByRole('button', { name: '联系人选择' })).toContainText('周云') // there is nobody else
  await page.getByText('安排', { exact: true }).tap()
  await button(page, '提交跟进记录').tap()
  await expect(page.getByText('请输入跟进内容')).toHaveCount(2)
  await page.getByLabel('跟进内容').first().fill('合同已签')
  await page.getByLabel('跟进内容').last().fill('回访')
  await button(page, '提交跟进记录').tap()
  await expect(page.getByText('请选择级别')).toBeVisible()
  await choose(page, { 级别选择: '非常重要' })

  company.behave('v1/contact/getStatus', { raw: JSON.stringify(signed) })
  await button(page, '提交跟进记录').tap()
  await expect(page.getByText('请选择状态')).toBeVisible()
  await choose(page, { 状态选择: '增购中' })
  await button(page, '提交跟进记录').tap()
  await isClosed(page)
  expect(sentTo(company, 'v1/dating/store')).toMatchObject([
    { ...signed, follow: 'sign', comment: '合同已签', nextDating: '1', nextComment: '回访', level: '3' },
  ])
})

test('an invoice is asked for one contract, with what was last on an invoice', async ({ page, company }) => {
  const saved = {
    id: 5,
    invoiceTitle: '云杉科技',
    taxNumber: '91',
    type: '企业增值税专用发票',
    invoiceType: '纸质发票',
  }
  const details = { ...saved, bankAccount: '5712', addressee: '周云', email: 'old@example.com' }
  company.behave('v1/customerInvoice/getCustomerInvoiceByCustomer', { raw: JSON.stringify(details) })
  await openScreen(page, company, 'route=customerInvoice&id=229')
  await button(page, '提交').tap()
  await expect(page.getByText('请选择合同')).toBeVisible()

  const choice = async (index: number) => {
    await button(page, '选择合同').tap()
    await page.getByRole('dialog').getByText('业务员：').nth(index).tap()
    return page.getByLabel('金额').inputValue()
  }
  const amount = await choice(0)
  await page.getByLabel('金额').fill('12.5')
  await button(page, '取消选择').tap()
  expect(await choice(0)).toBe(amount)

  await page.getByLabel('公司账号').fill('5713')
  await page.getByText('普通发票').tap()
  await expect(page.getByLabel('公司账号')).toHaveCount(0)
  await page.getByText('专用发票').tap()
  await expect(page.getByLabel('公司账号')).toHaveValue('5712')
  company.behave('v1/cash/invoice/create', { raw: '{"status":"success"}' })
  await button(page, '提交').tap()
  await isClosed(page)
  const [sent] = sentTo(company, 'v1/cash/invoice/create')
  expect(sent).toMatchObject({ money: amount, bankAccount: '5712', addressee: '周云', customerInvoiceID: '5' })
  expect(sent).toMatchObject({ customerId: '229', contract: expect.stringMatching(/^\d+$/) })
  expect(sent).not.toHaveProperty('email')
})

test('the eleventh of many equal invoices is asked for once, though its answer got lost', async ({ page, company }) => {
  const path = 'v1/cash/invoice/create'
  const title = { invoiceTitle: '云杉科技', taxNumber: '91330106MA2B' }
  const { lists } = await ask(company, 'demo', 'v1/contract/contracts', { customer: '229', status: 'pass' })
  const contract = String(lists[0].id)
  for (let part = 0; part < 10; part++) await ask(company, 'demo', path, { ...title, contract, money: '1' })

  await openScreen(page, company, 'route=customerInvoice&id=229')
  await type(page, { 公司名称: title.invoiceTitle, 税务登记号: title.taxNumber })
  await button(page, '选择合同').tap()
  await page.getByRole('dialog').getByText(`no.${lists[0].code}`).tap()
  await type(page, { 金额: '1' })
  company.behave(path, { loseAnswer: true, times: 1 })
  await button(page, '提交').tap()
  await expect(page.getByText('请重试！')).toBeVisible()
  await button(page, '提交').tap()
  await isClosed(page)
  expect(sentTo(company, path)).toHaveLength(11)
})

test('the next new customer does not wait for one whose save still hangs', async ({ page, company }) => {
  const { query, typed, chosen = {}, path } = forms[0]
  await page.clock.install()
  await openScreen(page, company, query)
  await type(page, typed)
  await choose(page, chosen)
  company.hold(path)
  await button(page, '提交').tap()
  await expect.poll(() => sentTo(company, path)).toHaveLength(1)
  await leaveForm(page, '关闭', '正在提交')
  await isClosed(page)
  await page.clock.pauseAt(Date.now() + 5000) // What waits for a moment waits for ever.
  await page.evaluate(() => postMessage({ route: 'customerAdd' }))
  await expect(page.getByLabel('客户名称')).toHaveValue('')
})
