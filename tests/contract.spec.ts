import { expect } from '@playwright/test'
import {
  answer,
  ask,
  button,
  choose,
  chooseCustomer,
  openMenu,
  openSignedIn,
  picture,
  pressBack,
  searchFor,
  sentTo,
  showScreen,
  test,
} from './app'

test('a contract is drawn up, approved, followed up, invoiced, changed and deleted', async ({ page, company }) => {
  test.slow()
  const name = '二期门禁改造合同'
  const cards = page.getByRole('button', { name: /签署日期/ })
  const listed = cards.filter({ hasText: name })

  await openSignedIn(page, company, 'seller')
  await openMenu(page, '我的合同')
  await button(page, '新建').tap()
  await page.getByLabel('合同名称').fill(name)
  await chooseCustomer(page)

  await page.getByLabel('合同金额').fill('70')
  await button(page, '选择产品').tap()
  await searchFor(page, '漏水')
  await button(page, '漏水传感器 S3').tap()
  await button(page, '下一步').tap()
  await button(page, '增加').tap()
  await button(page, '完成').tap()

  await expect(page.getByLabel('合同名称')).toHaveValue(name)
  await expect(page.getByLabel('合同金额')).toHaveValue('150.7')
  await page.getByLabel('合同金额').fill('140')
  await choose(page, { 选择付款方式: '分两期' })
  for (const file of ['第一页.png', '第二页.png']) {
    await page.getByLabel('添加附件').setInputFiles(picture(file))
  }
  await expect(page.getByRole('button', { name: /删除第.个附件/ })).toHaveCount(2)
  await expect(page.getByLabel('合同金额')).toHaveValue('140')
  company.behave('v1/contract/store', { loseAnswer: true, times: 1 })
  await button(page, '提交').tap()
  await answer(page, '取消').tap()
  await button(page, '提交').tap()
  await expect(listed).toContainText('待审核')
  expect(sentTo(company, 'v1/contract/store')).toMatchObject([
    {
      name,
      amount: '140',
      payment: '2',
      productDetails: [{ amount: '150.7', saleNum: '2', salePrice: '75.35' }],
      contractFile: [{ oldname: '第一页.png' }, { oldname: '第二页.png' }],
    },
  ])

  await openSignedIn(page, company)
  await openMenu(page, '待审合同')
  await listed.tap()
  await page.getByRole('tab', { name: '合同产品' }).tap()
  await expect(page.getByText('小计：150.70')).toBeVisible()
  await button(page, '同意').tap()
  await answer(page, '确定').tap()
  await expect(page.getByText('请填写审核意见')).toBeVisible()
  await page.getByLabel('审核意见').fill('同意')
  await answer(page, '确定').tap()
  await expect(cards.first()).toBeVisible()
  await expect(listed).toHaveCount(0)

  await openSignedIn(page, company, 'seller')
  await openMenu(page, '我的合同')
  await listed.tap()
  await expect(page.getByText('状态：审核通过')).toBeVisible()
  await expect(page.getByText('0%')).toBeVisible()
  await expect(page.getByText('140', { exact: true })).toHaveCount(2)
  await button(page, '写跟进').tap()
  await page.getByLabel('跟进内容').fill('已与客户确认金额')
  company.behave('v1/contractRecord/store', { loseAnswer: true, times: 1 })
  await button(page, '提交').tap()
  await expect(page.getByText('请重试！')).toBeVisible()
  await button(page, '提交').tap()
  await expect(page.getByRole('article').filter({ hasText: '已与客户确认金额' })).toContainText('林晓雯')
  expect(sentTo(company, 'v1/contractRecord/store')).toHaveLength(1)
  await button(page, '返回').tap()
  await expect(listed).toBeVisible()
  await button(page, '返回').tap()

  await openMenu(page, '申请开票')
  await button(page, '选择合同').tap()
  await page.getByRole('dialog').getByText('￥140.0').tap()
  await page.getByLabel('公司名称').fill('云杉科技')
  await page.getByLabel('税务登记号').fill('91330106MA')
  await button(page, '提交').tap()
  await expect(page.getByText('提交成功')).toBeVisible()
  await openMenu(page, '我的合同')
  expect(sentTo(company, 'v1/cash/invoice/create')).toMatchObject([{ money: '140.0', invoiceTitle: '云杉科技' }])

  await listed.tap()
  await button(page, '操作').tap()
  await button(page, '编辑').tap()
  await expect(page.getByLabel('合同名称')).toHaveValue(name)
  await button(page, '删除第1个附件').tap()
  await button(page, '提交').tap()
  await expect(page.getByText('状态：待审核')).toBeVisible()
  expect(sentTo(company, 'v1/contract/update')).toMatchObject([{ name, contractFile: [{ oldname: '第二页.png' }] }])

  await button(page, '操作').tap()
  await button(page, '删除').tap()
  await answer(page, '确定').tap()
  await expect(cards.first()).toBeVisible()
  await expect(listed).toHaveCount(0)
})

test('new attachments alone go to a contract that ended before it began, refused ones do not', async ({
  page,
  company,
}) => {
  const found = await ask(company, 'demo', 'v1/contract/detail/101', {})
  // A list without its first row comes as a map.
  Object.assign(found.data, { begin: null, end: '2026-02-28', custom: { contractFile: { 1: { name: '旧附件.png' } } } })
  company.behave('v1/contract/detail', { raw: JSON.stringify(found) })
  const attachments = { formBinderProps: { name: 'contractFile', required: true } }
  company.behave('v1/system/custom/getCustoms', { raw: JSON.stringify({ data: [attachments] }) })

  await showScreen(page, company, 'contractEdit&id=101')
  company.behave('v1/cash/invoice/uploadFile', { raw: '{"success":false,"message":"图片太大"}', times: 1 })
  await page.getByLabel('添加附件').setInputFiles(picture('大图.png'))
  await expect(page.getByText('图片太大')).toBeVisible()
  await button(page, '提交').tap()
  await expect(button(page, '提交')).toBeHidden()
  await showScreen(page, company, 'contractEdit&id=101')
  await page.getByLabel('添加附件').setInputFiles(picture('新附件.png'))
  await expect(button(page, '删除第2个附件')).toBeVisible()
  await button(page, '提交').tap()
  await expect
    .poll(() => sentTo(company, 'v1/contract/update'))
    .toMatchObject([{ end: '2026-02-28', contractFile: [{ name: '旧附件.png' }, { oldname: '新附件.png' }] }])
})

test('an invoice that is asked for joins those of its contract', async ({ page, gallery }) => {
  await page.goto(gallery('components/contract_tabs'))
  await expect(page.getByRole('heading', { name: '基本信息' })).toBeVisible()
  await expect(page.getByText(/^SKU\./).first()).toBeAttached()
  await page.getByRole('tab', { name: '发票' }).tap()
  await expect(page.getByText('暂无数据')).toBeVisible()
  await button(page, '申请开票').tap()
  await button(page, '提交').tap()
  await expect(page.getByRole('article')).toContainText('待开票')
  await page.setViewportSize({ width: 320, height: 300 })
  await expect(button(page, '申请开票')).toBeInViewport({ ratio: 1 })
})

test('ticked contracts go to a colleague, also those that a search hides', async ({ page, company }) => {
  await openSignedIn(page, company)
  await openMenu(page, '合同分配')
  await button(page, '分配').tap()
  await expect(page.getByText('请先选择合同')).toBeVisible()
  const marks = page.getByRole('button', { name: /^选择/ })
  for (const place of [0, 2]) await marks.nth(place).tap()
  await button(page, '搜索').tap()
  await searchFor(page, '找不到')
  await expect(page.getByText('暂无数据')).toBeVisible()

  await expect(page.getByText('请先选择合同')).toBeHidden()
  await button(page, '分配').tap()
  await button(page, '林晓雯').tap()
  await expect(page.getByText('确定要分配这2份合同吗？')).toBeVisible()
  await button(page, '确定').tap()
  await expect.poll(() => sentTo(company, 'v1/contract/updateAssign')).toMatchObject([{ allotTo: '2' }])
  await searchFor(page, '')
  await expect(marks.first()).toBeVisible()
  await expect(page.getByRole('button', { name: /^选择/, pressed: true })).toHaveCount(0)
  await expect(page.getByText('业务员：林晓雯', { exact: true }).first()).toBeVisible()
  await expect(page.getByText(/签署人：(?!林晓雯).* \| 业务员：林晓雯/).first()).toBeVisible()
})

for (const [when, seconds] of [
  ['soon', 0],
  ['late', 16],
] as const) {
  test(`a contract whose handing over succeeds ${when} does not go to the next colleague, too`, async ({
    page,
    company,
  }) => {
    const path = 'v1/contract/updateAssign'
    await page.clock.install()
    await showScreen(page, company, 'contractAllot')
    await page.getByRole('button', { name: /^选择/ }).first().tap()
    const goOn = company.hold(path)
    await button(page, '分配').tap()
    await button(page, '林晓雯').tap()
    await button(page, '确定').tap()
    const isBusy = () => page.getByRole('dialog', { name: '请稍候' }).waitFor()
    await isBusy()
    await page.clock.fastForward(seconds * 1000)
    if (seconds > 0) await page.getByText('请重试！').waitFor()
    await pressBack(page)
    await button(page, '分配').tap()
    await isBusy()
    goOn()
    await expect(page.getByText('已分配给林晓雯')).toBeVisible()
    await expect(page.getByRole('button', { name: /^选择/, pressed: true })).toHaveCount(0)
    await button(page, '分配').tap()
    await expect(page.getByText('请先选择合同')).toBeVisible()
  })
}
