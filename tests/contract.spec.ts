import { expect, type Page } from '@playwright/test'
import { openSignedIn, test } from './app'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true })
const png = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)

async function openScreen(page: Page, name: string) {
  await page.getByRole('navigation').getByText('CRM').tap()
  await page.getByRole('button', { name, exact: true }).last().tap()
}

test('a contract is drawn up, approved, followed up, invoiced, changed and deleted', async ({ page, company }) => {
  test.slow()
  const name = '二期门禁改造合同'
  const sent = (path: string) => company.requests.findLast((request) => request.path.startsWith(path))?.fields
  const cards = page.getByRole('button', { name: /签署日期/ })
  const listed = cards.filter({ hasText: name })

  await openSignedIn(page, company, 'seller')
  await openScreen(page, '我的合同')
  await button(page, '新建').tap()
  await page.getByLabel('合同名称').fill(name)
  await button(page, '选择客户').tap()
  await page
    .getByRole('button', { name: /^选择.+有限公司/ })
    .first()
    .tap()
  await button(page, '选择').tap()

  await button(page, '选择产品').tap()
  await page.getByRole('searchbox').fill('漏水')
  await page.keyboard.press('Enter')
  await button(page, '漏水传感器 S3').tap()
  await button(page, '下一步').tap()
  await button(page, '增加').tap()
  await button(page, '完成').tap()

  await expect(page.getByLabel('合同名称')).toHaveValue(name)
  await expect(page.getByLabel('合同金额')).toHaveValue('150.7')
  await page.getByLabel('合同金额').fill('140')
  await page.getByRole('button', { name: '选择付款方式' }).tap()
  await answer(page, '分两期').tap()
  for (const file of ['第一页.png', '第二页.png']) {
    await page.getByLabel('添加附件').setInputFiles({ name: file, mimeType: 'image/png', buffer: png })
  }
  await expect(page.getByRole('button', { name: /删除第.个附件/ })).toHaveCount(2)
  await expect(page.getByLabel('合同金额')).toHaveValue('140')
  company.behave('v1/contract/store', { loseAnswer: true, times: 1 })
  await button(page, '提交').tap()
  await answer(page, '取消').tap()
  await button(page, '提交').tap()
  await expect(listed).toContainText('待审核')
  expect(company.requests.filter(({ path }) => path === 'v1/contract/store')).toHaveLength(1)
  expect(sent('v1/contract/store')).toMatchObject({
    name,
    amount: '140',
    payment: '2',
    productDetails: [{ amount: '150.7', saleNum: '2', salePrice: '75.35' }],
    contractFile: [{ oldname: '第一页.png' }, { oldname: '第二页.png' }],
  })

  await openSignedIn(page, company)
  await openScreen(page, '待审合同')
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
  await openScreen(page, '我的合同')
  await listed.tap()
  await expect(page.getByText('状态：审核通过')).toBeVisible()
  await expect(page.getByText('0%')).toBeVisible()
  await expect(page.getByText('140', { exact: true })).toHaveCount(2)
  await button(page, '写跟进').tap()
  await page.getByLabel('跟进内容').fill('已与客户确认金额')
  await button(page, '提交').tap()
  await expect(page.getByRole('article').filter({ hasText: '已与客户确认金额' })).toContainText('林晓雯')
  await button(page, '返回').tap()
  await expect(listed).toBeVisible()
  await button(page, '返回').tap()

  await openScreen(page, '申请开票')
  await button(page, '选择合同').tap()
  await page.getByRole('dialog').getByText('￥140.0').tap()
  await page.getByLabel('公司名称').fill('云杉科技')
  await page.getByLabel('税务登记号').fill('91330106MA')
  await button(page, '提交').tap()
  await openScreen(page, '我的合同')
  expect(sent('v1/cash/invoice/create')).toMatchObject({ money: '140.0', invoiceTitle: '云杉科技' })

  await listed.tap()
  await button(page, '操作').tap()
  await button(page, '编辑').tap()
  await expect(page.getByLabel('合同名称')).toHaveValue(name)
  await button(page, '删除第1个附件').tap()
  await button(page, '提交').tap()
  await expect(page.getByText('状态：待审核')).toBeVisible()
  expect(sent('v1/contract/update')).toMatchObject({ name, contractFile: [{ oldname: '第二页.png' }] })

  await button(page, '操作').tap()
  await button(page, '删除').tap()
  await answer(page, '确定').tap()
  await expect(cards.first()).toBeVisible()
  await expect(listed).toHaveCount(0)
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
})
