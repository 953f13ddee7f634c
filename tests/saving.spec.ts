import { expect, type Page, type Route } from '@playwright/test'
import type { DemoServer } from '../demo/main'
import { answer, ask, button, chooseCustomer, chooseNow, leaveForm, pressBack, sentTo, showScreen, test } from './app'

const isBusy = (page: Page) => page.getByRole('dialog', { name: '请稍候' }).waitFor()

/**
 * Submits the form, and again when no answer has come: the second try waits for the end of the first. Meanwhile the user
 * leaves. What is given ends the first try.
 */
async function leaveSecondTry(page: Page, company: DemoServer, path: string) {
  const fail = company.hold(path, { status: 503, times: 1 })
  await button(page, '提交').tap()
  await expect.poll(() => sentTo(company, path)).toHaveLength(1)
  await page.clock.fastForward(16_000)
  await answer(page, '取消').tap()
  await button(page, '提交').tap()
  await isBusy(page)
  await pressBack(page)
  await leaveForm(page, '关闭', '正在提交')
  await expect(page.getByRole('heading', { name: '设置' })).toBeVisible()
  return fail
}

test.beforeEach(({ page }) => page.clock.install())

test('a second try sends what was chosen for it, though the next form is open by then', async ({ page, company }) => {
  const path = 'v1/office/trip/store'
  await showScreen(page, company, 'tripAdd')
  await chooseCustomer(page)
  await page.getByLabel('事由').fill('看样品')
  await page.getByLabel('目的地').fill('文三路1号')
  for (const label of ['开始时间', '结束时间']) await chooseNow(page, label)
  await page.getByLabel('详细内容').fill('带样品')
  const fail = await leaveSecondTry(page, company, path)
  await page.evaluate(() => postMessage({ route: 'tripAdd' }))
  await expect(page.getByLabel('事由')).toHaveValue('')
  fail()
  await expect.poll(() => sentTo(company, path)).toHaveLength(2)
  const [first, second] = sentTo(company, path)
  expect(second.customer_id).toBe(first.customer_id)
})

test('a second try that still waits does not undo a newer change', async ({ page, company }) => {
  const path = 'v1/office/schedule/update'
  const { lists } = await ask(company, 'demo', 'v1/office/schedule/scheduleList', {})
  const schedule = { route: 'scheduleEdit', id: String(lists[0].id) }
  await showScreen(page, company, `scheduleEdit&id=${schedule.id}`)
  await page.getByLabel('日程标题').fill('周一培训')
  const fail = await leaveSecondTry(page, company, path)

  await page.evaluate((opened) => postMessage(opened), schedule)
  await page.getByRole('heading', { name: '日程安排' }).waitFor()
  await page.clock.fastForward(3000)
  await page.getByLabel('日程标题').fill('周二培训')
  await button(page, '提交').tap()
  await isBusy(page)
  fail()
  await expect(page.getByRole('heading', { name: '设置' })).toBeVisible()
  expect(sentTo(company, path).map(({ title }) => title)).toEqual(['周一培训', '周二培训'])
})

test('a record that is opened again while a change of it is under way comes with that', async ({ page, company }) => {
  const path = 'v1/office/schedule/update'
  const { lists } = await ask(company, 'demo', 'v1/office/schedule/scheduleList', {})
  const schedule = { route: 'scheduleEdit', id: String(lists[0].id) }
  await showScreen(page, company, `scheduleEdit&id=${schedule.id}`)
  await page.getByLabel('日程标题').fill('周一培训')
  const goOn = company.hold(path)
  await button(page, '提交').tap()
  await leaveForm(page, '关闭', '正在提交')
  await page.evaluate((opened) => postMessage(opened), schedule)
  await page.getByRole('heading', { name: '日程安排' }).waitFor()
  goOn()
  await expect(page.getByLabel('日程标题')).toHaveValue('周一培训')
})

test('an answer that comes after all ends the form, and takes back what asked for another try', async ({
  page,
  company,
}) => {
  const path = 'v1/office/schedule/update'
  const { lists } = await ask(company, 'demo', 'v1/office/schedule/scheduleList', {})
  for (const isTriedAgain of [false, true]) {
    await showScreen(page, company, `scheduleEdit&id=${lists[0].id}`)
    await page.getByLabel('日程标题').fill(`周一培训${isTriedAgain}`)
    const before = sentTo(company, path).length
    const answerLate = company.hold(path)
    await button(page, '提交').tap()
    await expect.poll(() => sentTo(company, path)).toHaveLength(before + 1)
    await page.clock.fastForward(16_000)
    await expect(page.getByRole('dialog', { name: '请重试！' })).toBeVisible()
    if (isTriedAgain) {
      await answer(page, '取消').tap()
      await button(page, '提交').tap()
      await isBusy(page)
    }
    answerLate()
    await expect(page.getByText('修改成功')).toBeVisible()
    await expect(page.getByRole('heading', { name: '设置' })).toBeVisible()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    expect(sentTo(company, path)).toHaveLength(before + 1)
  }
})

test('while a form saves, nothing in it can be changed', async ({ page, company }) => {
  const { lists } = await ask(company, 'demo', 'v1/office/schedule/scheduleList', {})
  await showScreen(page, company, `scheduleEdit&id=${lists[0].id}`)
  const title = page.getByLabel('日程标题')
  await title.fill('周一培训')
  const refuse = company.hold('v1/office/schedule/update', { refuse: '时间冲突' })
  await button(page, '提交').tap()
  await title.tap({ force: true })
  await page.keyboard.type('二')
  await page.getByText('关闭', { exact: true }).tap({ force: true })
  refuse()
  await answer(page, '取消').tap()
  await title.tap()
  await expect(title).toHaveValue('周一培训')
  await expect(page.getByLabel('开启')).toBeChecked()
})

test('of two invoice titles the newer one stays, though the first arrives late', async ({ page, company }) => {
  const path = 'v1/customerInvoice/addCustomerInvoice'
  const title = { route: 'customerAddInvoice', id: '7' }
  const fill = async (account: string) => {
    for (const label of ['公司名称', '税务登记号', '地址', '开户银行']) await page.getByLabel(label).fill('91330106')
    await page.getByLabel('手机号码').fill('13800138000')
    await page.getByLabel('账号').fill(account)
    await button(page, '提交').tap()
    await isBusy(page)
  }
  await showScreen(page, company, 'customerAddInvoice&id=7')
  const letArrive = company.hold(path, { times: 1 })
  await fill('5712')
  await pressBack(page)
  await leaveForm(page, '关闭', '正在提交')
  await page.evaluate((opened) => postMessage(opened), title)
  await expect(page.getByLabel('账号')).toHaveValue('')
  await fill('5713')
  await page.clock.fastForward(3000)
  letArrive()
  await expect(page.getByRole('heading', { name: '设置' })).toBeVisible()
  const saved = await ask(company, 'demo', 'v1/customerInvoice/getCustomerInvoiceByCustomer', { customerID: '7' })
  expect(saved.bankAccount).toBe('5713')
})

test('who has left a changed customer has nothing to complete when the line breaks', async ({ page, company }) => {
  await showScreen(page, company, 'customerEdit&id=7')
  await page.getByLabel('客户名称').fill('宏达医疗')
  const breakOff = company.hold('v1/customer/update', { status: 503 })
  await button(page, '提交').tap()
  await isBusy(page)
  await pressBack(page)
  await leaveForm(page, '关闭', '正在提交')
  breakOff()
  await expect(page.getByText('请重试！')).toBeVisible()
})

test('a change is saved again where a colleague has undone it meanwhile', async ({ page, company }) => {
  const path = 'v1/customerInvoice/updateCustomerInvoice'
  const { lists } = await ask(company, 'demo', 'v1/customer/signing', {})
  const title = { route: 'customerEditInvoice', id: String(lists[0].id) }
  let answerLate = () => {}
  const isLate = new Promise<void>((resolve) => {
    answerLate = resolve
  })
  const arriveAtOnce = async (route: Route) => {
    const response = await route.fetch()
    await isLate
    await route.fulfill({ response })
  }
  await page.route(`**/${path}`, arriveAtOnce, { times: 1 })
  await showScreen(page, company, `${title.route}&id=${title.id}`)
  await page.getByLabel('账号').fill('5712')
  await button(page, '提交').tap()
  await expect.poll(() => sentTo(company, path)).toHaveLength(1)
  await page.clock.fastForward(16_000)
  await expect(page.getByText('请重试！')).toBeVisible()
  await leaveForm(page, '关闭')

  const [sent] = sentTo(company, path) as Record<string, string>[]
  await ask(company, 'demo', path, { ...sent, bankAccount: '5713' })
  await page.evaluate((opened) => postMessage(opened), title)
  await page.getByRole('heading', { name: '发票抬头' }).waitFor()
  await page.clock.fastForward(3000)
  await expect(page.getByLabel('账号')).toHaveValue('5713')
  await page.getByLabel('账号').fill('5712')
  await button(page, '提交').tap()
  await isBusy(page)
  answerLate()
  await expect(page.getByRole('heading', { name: '设置' })).toBeVisible()
  expect(sentTo(company, path).map(({ bankAccount }) => bankAccount)).toEqual(['5712', '5713', '5712'])
})
