import { expect, type Page } from '@playwright/test'
import type { DemoRequest, DemoServer } from '../demo/main'
import {
  answer,
  ask,
  button,
  choose,
  chooseCustomer,
  chooseNow,
  chooseProduct,
  leaveForm,
  openMenu,
  openSignedIn,
  pressBack,
  searchFor,
  sentTo,
  showScreen,
  test,
  turnTo,
} from './app'

const card = (page: Page, text: string) => page.getByRole('article').filter({ hasText: text })

async function fillTerms(page: Page) {
  await chooseNow(page, '交付日期')
  await choose(page, { 是否含税: '含税', 结款方式: '预付全款' })
}

async function fillQuantities(page: Page, quantities: Readonly<Record<string, number>>) {
  for (const [line, quantity] of Object.entries(quantities))
    await card(page, line).getByRole('textbox').fill(String(quantity))
}

/** An order of some readers and locks; gives its identifier. */
async function storeOrder(company: DemoServer, amounts = [35, 25]) {
  const wares = [
    { product: 9, spec_id: null, price: '260.00' },
    { product: 2, spec_id: '21', price: '2180.00' },
    { product: 2, spec_id: '22', price: '2507.00' },
  ]
  const goods = amounts.map((amount, place) => ({ ...wares[place], amount }))
  const terms = { taxed: '含税', settlement: '预付全款', finishedDate: '2027-02-01 10:00:00.000', remark: '轻拿轻放' }
  const { lists } = await ask(company, 'demo', 'v1/customer/signing', {})
  const customerId = String(lists[0].id)
  await ask(company, 'demo', 'v1/sales/store', { ...terms, customerId, goods: JSON.stringify(goods) })
  const orders = await ask(company, 'demo', 'v1/sales/sales', {})
  return orders.lists[0].id as number
}

const demands = ({ batchs }: DemoRequest['fields']) =>
  (JSON.parse(String(batchs)) as { demand?: number }[]).map(({ demand }) => demand)

test('the back key asks before it loses a chosen customer, and nothing in an untouched form', async ({
  page,
  company,
}) => {
  await page.clock.install()
  await openSignedIn(page, company)
  await openMenu(page, '销售订单')
  await button(page, '新增销售单').tap()
  await button(page, '选择客户').waitFor()
  await turnTo(page, 'other apps')
  await page.clock.fastForward('01:00:00')
  await turnTo(page, 'the app')
  await pressBack(page)
  await button(page, '新增销售单').tap()
  await chooseCustomer(page)
  await pressBack(page)
  await expect(page.getByText('未提交的内容会丢失')).toBeVisible()
})

test('an order is put together, sent, shipped in part, bought for the rest and completed', async ({
  page,
  company,
}) => {
  test.slow()
  await openSignedIn(page, company)
  await openMenu(page, '销售订单')
  await button(page, '新增销售单').tap()
  const customer = await chooseCustomer(page)

  await button(page, '选择产品').tap()
  await searchFor(page, '传感器')
  await button(page, '漏水传感器 S3').tap()
  await button(page, '门窗传感器 A1').tap()
  await button(page, '温湿度传感器 S1').tap()
  await button(page, '选择普通款').tap()
  await button(page, '选择带屏款').tap()
  await button(page, '确认').tap()
  await expect(card(page, '温湿度传感器 S1')).toContainText('×  2')
  await expect(page.getByText('已选产品：4', { exact: true })).toBeVisible()

  await button(page, '下一步').tap()
  await expect(page.getByText('已选产品：4种4.0件产品总价：328.54元')).toBeVisible()
  await card(page, '漏水').getByRole('textbox').fill('3')
  await card(page, '带屏款').getByRole('button', { name: '增加' }).tap()
  await expect(card(page, '漏水')).toContainText('226.05')
  await button(page, '选择门窗传感器 A1').tap()
  await button(page, '删除').tap()
  await expect(card(page, '带屏款')).toContainText('206.78')
  await expect(page.getByText('已选产品：3种6.0件产品总价：522.73元')).toBeVisible()
  await button(page, '完成').tap()

  await expect(page.getByText('已选产品：3种6.0件; 合计：522.73元')).toBeVisible()
  await fillTerms(page)
  await button(page, '提交').tap()
  await page.getByRole('button', { name: customer }).first().tap()
  const [{ money, goods }] = sentTo(company, 'v1/sales/store')
  expect(money).toBe('522.73')
  expect(JSON.parse(String(goods))).toMatchObject([
    { spec_id: null, amount: 3, money: '226.05', price: '75.35' },
    { amount: 1, money: '89.90', price: '89.90' },
    { amount: 2, money: '206.78', price: '103.39' },
  ])

  await expect(page.getByText('总金额：522.73')).toBeVisible()
  await button(page, customer).tap()
  await page.getByRole('tab', { name: '订单' }).tap()
  await expect(page.getByRole('button', { name: '522.73元' })).toBeVisible()
  await button(page, '关闭').tap()
  await page.getByRole('tab', { name: '发货订单' }).tap()
  await expect(page.getByText('暂无数据')).toBeVisible()
  await button(page, '配货').tap()
  await card(page, '漏水').getByRole('textbox').fill('4')
  await page.getByLabel('发货地址').fill('文三路1号')
  await choose(page, { 请选择发货人: '陈思远' })
  await button(page, '配货').tap()
  await expect(page.getByText('配货数量超额')).toBeVisible()
  await fillQuantities(page, { 漏水: 2, 普通款: 0, 带屏款: 0 })
  await button(page, '配货').tap()
  await page.getByRole('button', { name: customer }).first().tap()
  expect(sentTo(company, 'v1/sales/distribution').map(demands)).toEqual([[2]])

  await page.getByRole('tab', { name: '发货订单' }).tap()
  await expect(card(page, '快递名称')).toContainText('合计金额： 150.70')
  await button(page, '采购').tap()
  await choose(page, { 请选择采购人: '陈思远' })
  await fillQuantities(page, { 漏水: 0, 普通款: 0, 带屏款: 0 })
  await button(page, '采购').tap()
  await expect(page.getByText('请输入采购数量')).toBeVisible()
  await fillQuantities(page, { 漏水: 1, 普通款: 1, 带屏款: 2 })
  await button(page, '采购').tap()
  await page.getByRole('button', { name: customer }).first().tap()
  expect(sentTo(company, 'v1/sales/purchase').map(demands)).toEqual([[1, 1, 2]])

  await page.getByRole('tab', { name: '采购需求' }).tap()
  await expect(card(page, '待采购')).toHaveCount(3)
  await button(page, '操作').tap()
  await button(page, '完成').tap()
  await button(page, '确定').tap()
  await expect(page.getByText('订单已完成')).toBeVisible()
  await expect(page.getByRole('heading', { name: '销售订单' })).toBeVisible()
  await expect(page.getByRole('button', { name: customer }).first()).toContainText('522.73元已完成')

  await pressBack(page)
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('CRM')
})

test('a lost network loses nothing, creates no second order and takes none for an earlier one', async ({
  page,
  company,
}) => {
  test.slow()
  const failures = [
    ['v1/sales/store', { breakOff: true }],
    ['v1/sales/store', { loseAnswer: true }],
    ['v1/sales/update', { loseAnswer: true }],
  ] as const
  for (const met of [[], failures]) {
    // The form cannot read yet which orders there are.
    if (met.length > 0) company.behave('v1/sales/sales', { status: 503, times: 1 })
    await showScreen(page, company, 'createSale')
    const customer = await chooseCustomer(page)
    await chooseProduct(page, '灯带 G5')
    await fillTerms(page)

    const failed = page.getByText('新增失败')
    for (const [path, behaviour] of met) {
      if (path === 'v1/sales/update') await chooseProduct(page, '信号中继器 W3')
      company.behave(path, behaviour)
      await button(page, '提交').tap()
      await expect(failed).toBeVisible()
      await expect(failed).toBeHidden()
      company.calm()
    }
    await expect(page.getByText(customer)).toBeVisible()
    await button(page, '提交').tap()
    await expect(page.getByRole('heading', { name: '销售订单' })).toBeVisible()
  }
  await expect(page.getByRole('button', { name: /\D(38|167)\.65元/ })).toHaveText([/167\.65元/, /38\.65元/])
})

test('a saved order is changed: its lines stay its own', async ({ page, company }) => {
  await showScreen(page, company, `second&id=${await storeOrder(company)}`)
  await expect(page.getByText('总金额：63600.00')).toBeVisible()
  await button(page, '操作').tap()
  await button(page, '编辑').tap()
  await expect(page.getByText('已选产品：2种60.0件; 合计：63600.0元')).toBeVisible()

  await button(page, '选择产品').tap()
  await searchFor(page, '人脸门锁')
  await button(page, '人脸门锁 F3').tap()
  await expect(button(page, '选择标准版')).toBeDisabled()
  await button(page, '选择猫眼版').tap()
  await button(page, '确认').tap()
  await button(page, '下一步').tap()
  await card(page, '标准版').getByRole('textbox').fill('5')
  await button(page, '完成').tap()
  await button(page, '提交').tap()
  await expect(page.getByRole('heading', { name: '销售订单' })).toBeVisible()
  const [{ money, goods }] = sentTo(company, 'v1/sales/update')
  expect(money).toBe('22507.0')
  expect(JSON.parse(String(goods))).toEqual([
    expect.objectContaining({ amount: '35', money: '9100.00', ordersProductId: expect.any(Number) }),
    expect.objectContaining({ amount: 5, money: '10900.0', ordersProductId: expect.any(Number) }),
    { spec_id: '22', amount: 1, money: '2507.00', price: '2507.00', product: 2 },
  ])

  await button(page, '返回').tap()
  await expect(page.getByText('总金额：22507.00')).toBeVisible()
  await expect(card(page, '编号')).toHaveCount(3)
  await page.getByRole('tab', { name: '其他信息' }).tap()
  await expect(page.getByText('轻拿轻放')).toBeVisible()
})

test('a shipment is found as what it is: no other passes for it, and what has gone is not proposed again', async ({
  page,
  company,
}) => {
  await showScreen(page, company, `distribution&id=${await storeOrder(company)}`)
  const readers = card(page, '读卡器').getByRole('textbox')
  await fillQuantities(page, { 读卡器: 3, 人脸门锁: 0 })
  await page.getByLabel('发货地址').fill('文三路1号')
  await choose(page, { 请选择发货人: '陈思远' })
  const path = 'v1/sales/distribution'
  const failed = page.getByText('配货失败')

  company.behave(path, { breakOff: true })
  await button(page, '配货').tap()
  await expect(failed).toBeVisible()
  company.calm()
  await expect(failed).toBeHidden()
  const tries = sentTo(company, path) // the browser, too, tries again
  const { batchs, openid } = tries[0] as Record<string, string>
  await ask(company, 'demo', path, { batchs, openid, address: '别处' })
  company.behave(path, { loseAnswer: true, times: 1 })
  await button(page, '配货').tap()
  await expect(failed).toBeVisible()
  await expect(failed).toBeHidden()
  expect(sentTo(company, path)).toHaveLength(tries.length + 2)

  await readers.fill('10')
  await button(page, '配货').tap()
  await expect(page.getByText('上次的配货已成功，请核对数量')).toBeVisible()
  await expect(readers).toHaveValue('4')
  expect(sentTo(company, path)).toHaveLength(tries.length + 2)

  company.behave(path, { refuse: '库存不足', times: 1 })
  await button(page, '配货').tap()
  await expect(page.getByText('配货失败：库存不足')).toBeVisible()
})

test('a refusal leaves the quantities that were set, whatever a colleague did to the lines meanwhile', async ({
  page,
  company,
}) => {
  const forms = [
    ['distribution', 'getDistribution', '配货', '请选择发货人'],
    ['purchase', 'getPurchase', '采购', '请选择采购人'],
  ] as const
  for (const [route, lines, title, person] of forms) {
    const path = `v1/sales/${route}`
    const id = await storeOrder(company, [3, 7, 5])
    await showScreen(page, company, `${route}&id=${id}`)
    await fillQuantities(page, { 读卡器: 1, 标准版: 2, 猫眼版: 0 })
    if (route === 'distribution') await page.getByLabel('发货地址').fill('文三路1号')
    await choose(page, { [person]: '陈思远' })

    const { orders } = await ask(company, 'demo', `v1/sales/${lines}/${id}`, {})
    const demand = [3, 1, 0]
    const batchs = JSON.stringify(orders.map((line: object, place: number) => ({ ...line, demand: demand[place] })))
    await ask(company, 'demo', path, { batchs, openid: String(id), address: '别处', user: '1' })
    await button(page, title).tap()
    await expect(page.getByText(`${title}失败：${title}数量超额`)).toBeVisible()
    await expect(card(page, '标准版')).toContainText(`已${title}数量: 1`)
    await expect(card(page, '标准版').getByRole('textbox')).toHaveValue('2')
    await button(page, title).tap()
    await expect(page.getByRole('heading', { name: '销售订单' })).toBeVisible()
    expect(sentTo(company, path).map(demands)).toEqual([[3, 1, 0], [1, 2], [2]])
  }
})

test('who left while a shipment was under way finds it on the lines', async ({ page, company }) => {
  const id = await storeOrder(company)
  await showScreen(page, company, `distribution&id=${id}`)
  await fillQuantities(page, { 读卡器: 3, 人脸门锁: 0 })
  await page.getByLabel('发货地址').fill('文三路1号')
  await choose(page, { 请选择发货人: '陈思远' })
  const goOn = company.hold('v1/sales/distribution')
  await button(page, '配货').tap()
  await leaveForm(page, '返回', '正在提交')
  await page.evaluate((opened) => postMessage(opened), { route: 'distribution', id })
  await page.getByRole('heading', { name: '配货' }).waitFor()
  goOn()
  await expect(card(page, '读卡器')).toContainText('已配货数量: 3')
})

test('where nobody can say whether a shipment arrived, its lines do', async ({ page, company }) => {
  company.behave('v1/sales/getDeliverOrder', { status: 503 })
  company.behave('v1/sales/distribution', { loseAnswer: true })
  await showScreen(page, company, `distribution&id=${await storeOrder(company)}`)
  await fillQuantities(page, { 读卡器: 3, 人脸门锁: 0 })
  await page.getByLabel('发货地址').fill('文三路1号')
  await choose(page, { 请选择发货人: '陈思远' })
  await button(page, '配货').tap()
  await expect(page.getByText('配货失败')).toBeVisible()
  company.calm()
  await button(page, '配货').tap()
  await expect(page.getByText('上次提交可能已成功，请核对后再提交')).toBeVisible()
  await expect(card(page, '读卡器')).toContainText('已配货数量: 3')
  await expect(card(page, '读卡器').getByRole('textbox')).toHaveValue('0')
})

test('an order whose deletion takes a while leaves alone what is typed above it', async ({ page, company }) => {
  await showScreen(page, company, `second&id=${await storeOrder(company)}`)
  await button(page, '操作').tap()
  await button(page, '删除').tap()
  const goOn = company.hold('v1/sales/destroy')
  await answer(page, '确定').tap()
  await page.getByRole('dialog', { name: '请稍候' }).waitFor()
  await pressBack(page)
  await answer(page, '取消').tap()
  await page.getByRole('button', { name: /公司$/ }).tap()
  await button(page, '跟进').tap()
  await page.getByLabel('跟进内容').fill('看过样品，等报价')
  goOn()
  await expect(page.getByText('删除成功')).toBeVisible()
  await expect(page.getByLabel('跟进内容')).toHaveValue('看过样品，等报价')
})
