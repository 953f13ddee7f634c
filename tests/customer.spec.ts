import { expect, type Page } from '@playwright/test'
import {
  answer,
  button,
  choose,
  listenToDialler,
  openMenu,
  openSignedIn,
  pressBack,
  searchFor,
  showScreen,
  test,
  turnTo,
} from './app'

const cards = (page: Page) => page.getByRole('article')
const tab = (page: Page, name: string) => page.getByRole('tab', { name })

test('from a new customer to one that somebody else has claimed', async ({ page, company }) => {
  test.slow()
  const name = '绍兴远航自动化设备有限公司'
  const dialled = await listenToDialler(page)
  await openSignedIn(page, company)
  await openMenu(page, '我的客户')
  await button(page, '搜索').tap()
  await searchFor(page, '宏达')
  await button(page, '新增客户').tap()
  await page.getByRole('textbox', { name: '客户名称' }).fill(name)
  await page.getByLabel('联系人').fill('陈立')
  await page.getByLabel('手机号码').fill('13800138000')
  await choose(page, { 选择状态: '潜在客户', 选择客户来源: '展会' })
  await page.getByText('50至200人').tap()
  await page.getByLabel('监控').tap()
  await button(page, '提交').tap()
  await expect(page.getByText('提交成功')).toBeVisible() // The search hides the new customer.
  await searchFor(page, name)

  await button(page, name).tap()
  await expect(page.getByRole('heading', { name }).first()).toBeVisible()
  await tab(page, '详情').tap()
  await expect(page.getByText('50至200人')).toBeVisible()

  await button(page, '联系人').tap()
  await button(page, '新增联系人').tap()
  await page.getByLabel('真实姓名').fill('周敏')
  await page.getByLabel('手机号码').fill('13900139000')
  await button(page, '提交').tap()
  await expect(page.getByText('下属联系人(2个)')).toBeVisible()
  await button(page, '拨打周敏').tap()
  await expect.poll(() => dialled).toEqual(['tel:13900139000'])
  await pressBack(page)

  await button(page, '跟进').tap()
  await choose(page, { 状态选择: '意向客户', 联系人选择: '周敏' })
  await page.getByLabel('跟进内容').fill('客户想看样机\n下周带去')
  await page.getByLabel('安排', { exact: true }).tap()
  await choose(page, { 级别选择: '重要' })
  await page.getByLabel('跟进内容').last().fill('带样机上门')
  await button(page, '提交跟进记录').tap()

  const shown = page.getByRole('main')
  await expect(shown.getByText('意向客户').first()).toBeAttached()
  await tab(page, '跟进').tap()
  const followUp = cards(page).filter({ hasText: '客户想看样机' })
  await expect(followUp).toContainText('周敏')
  await button(page, '关闭').tap()
  await button(page, '返回').tap()
  await page.getByRole('button', { name: '跟进记录' }).last().tap()
  await expect(followUp).toContainText(name)

  await button(page, '返回').tap()
  await page.getByRole('button', { name: '我的客户' }).last().tap()
  await button(page, name).tap()
  await button(page, '操作').tap()
  await button(page, '发票抬头').tap()
  const title = {
    公司名称: name,
    税务登记号: '91330600',
    地址: '绍兴',
    手机号码: '13800138000',
    开户银行: '招商',
    账号: '57',
  }
  for (const [label, text] of Object.entries(title)) await page.getByLabel(label).fill(text)
  const letCustomerCome = company.hold('v1/customer/show')
  await button(page, '提交').tap()
  await button(page, '发票抬头').tap()
  await expect(page.getByLabel('公司名称')).toHaveValue(name)
  letCustomerCome()
  await button(page, '关闭').tap()
  await button(page, '公海').tap()
  await answer(page, '确定').tap()
  await expect(cards(page).first()).toBeVisible()
  await expect(button(page, name)).toHaveCount(0)

  const colleague = await page.context().newPage()
  await openSignedIn(colleague, company, 'wangwei')
  await openMenu(colleague, '公共客户')
  await button(colleague, name).tap()
  await button(colleague, '操作').tap()
  await button(colleague, '认领').tap()
  await answer(colleague, '确定').tap()
  await expect(colleague.getByText('已认领1位客户')).toBeVisible()
  await expect(button(colleague, name)).toHaveCount(0)
})

test('each kind of customer offers its own, and long texts keep to the screen', async ({ page, company }) => {
  const kinds = {
    client: ['跟进拜访详情合同订单', '跟进联系人操作', '编辑拜访发票抬头公海移除保护删除'],
    signing: ['跟进拜访详情合同订单发票', '跟进联系人操作', '编辑拜访发票抬头'],
    public: ['跟进详情合同订单', '操作', '编辑删除认领'],
  }
  const location = '杭州市余杭区未来科技城智能制造产业园东区办事处筹备组三号楼西侧二层'
  const flags = { canEdit: true, canInvoice: true, canPublic: true, canKeep: true, canDelete: true }
  const data = {
    id: 7,
    name: location,
    assignedName: location,
    assignedDate: '2026-12-20',
    location,
    retain: '1',
    ...flags,
  }
  company.behave('v1/customer/show', { raw: JSON.stringify({ data }) })
  for (const [type, [tabs, bar, entries]] of Object.entries(kinds)) {
    company.behave('v1/dating/getDatings', { status: 500, times: 1 })
    await showScreen(page, company, `customerDetail&id=7&type=${type}`)
    await expect(page.getByRole('tablist')).toHaveText(tabs)
    await expect(page.getByRole('navigation')).toHaveText(bar)
    await expect(button(page, '加载失败')).toBeInViewport()
    await expect(page.getByText('2026-12-20')).toBeInViewport({ ratio: 1 })
    await button(page, '操作').tap()
    await expect(page.getByRole('dialog')).toHaveText(entries)
  }

  company.behave('v1/customer/show', { raw: JSON.stringify({ data: { id: 7, public: '0' } }) })
  await showScreen(page, company, 'customerDetail&id=7&type=public')
  await expect(page.getByRole('tablist')).toBeVisible()
  await expect(page.getByRole('navigation')).toBeHidden()
})

test('what the server refuses stays as it was, and the user hears why', async ({ page, company }) => {
  await openSignedIn(page, company)
  await openMenu(page, '我的客户')
  await cards(page).first().getByRole('button').first().tap()
  const reason = '受保护的客户已达上限，请先移除不再跟进的客户。'.repeat(5)
  company.behave('v1/customer/keep', { refuse: reason, times: 1 })
  await button(page, '操作').tap()
  await button(page, '保护客户').tap()
  await answer(page, '确定').tap()
  const { y, height } = (await page.getByText(reason).boundingBox())!
  expect((await answer(page, '确定').boundingBox())!.y).toBeGreaterThan(y + height) // The question stays, and can be read.
  await answer(page, '确定').tap()
  await expect(page.getByRole('main').getByText('保护', { exact: true })).toBeVisible()
  await button(page, '操作').tap()
  await expect(button(page, '移除保护')).toBeVisible()

  await pressBack(page)
  await button(page, '关闭').tap()
  await button(page, '返回').tap()
  await page.getByRole('button', { name: '公共客户' }).last().tap()
  await cards(page).first().getByRole('button').first().tap()
  company.behave('v1/customer/receive', { refuse: '该客户已被王伟认领', times: 1 })
  await button(page, '操作').tap()
  await button(page, '认领').tap()
  await answer(page, '确定').tap()
  await expect(page.getByText('该客户已被王伟认领')).toBeVisible()
  await expect(page.getByRole('heading', { name: '公共客户' })).toBeVisible()
})

test('each tab of a customer has rows of its own, down to the last, and keeps its place', async ({ page, company }) => {
  test.slow()
  await page.clock.install()
  await openSignedIn(page, company)
  await openMenu(page, '签约客户')
  await cards(page).first().getByRole('button').first().tap()
  const end = (name: string) => page.getByRole('tabpanel', { name }).getByText('已加载全部')

  const lists = {
    跟进: ['v1/dating/getDatings', 'objectID'],
    拜访: ['v1/office/trip/getEgress', 'customer_id'],
    合同: ['v1/contract/getContract', 'customer'],
    订单: ['v1/porder/getOrderLists', 'customer_id'],
    发票: ['v1/cash/invoice/list', 'customerId'],
  }
  for (const [name, [path, field]] of Object.entries(lists)) {
    await tab(page, name).tap()
    await expect(async () => {
      await page.mouse.move(180, 600)
      await page.mouse.wheel(0, 2000)
      await expect(end(name)).toBeInViewport({ timeout: 300 })
    }).toPass()
    const asked = company.requests.filter((request) => request.path === path).map(({ fields }) => fields)
    expect(asked.map((fields) => fields.page)).toEqual(asked.map((_, index) => String(index + 1)))
    expect(asked.length).toBeGreaterThan(2)
    expect(new Set(asked.map((fields) => fields[field])).size).toBe(1)
  }
  for (const name of Object.keys(lists)) {
    await tab(page, name).tap()
    await expect(end(name)).toBeInViewport()
  }

  company.behave(lists.发票[0], { status: 500, times: 1 })
  await turnTo(page, 'other apps')
  await page.clock.fastForward('10:00')
  await turnTo(page, 'the app')
  const retry = button(page, '加载失败')
  await expect(retry).toBeInViewport({ ratio: 1 })
  await retry.tap()
  await expect(retry).toBeHidden()
})
