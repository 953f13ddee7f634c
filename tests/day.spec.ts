import { expect, type Page } from '@playwright/test'
import {
  answer,
  button,
  choose,
  chooseCustomer,
  chooseNow,
  chooseProduct,
  goTo,
  listenToDialler,
  openMenu,
  openSignedIn,
  openTab,
  pressBack,
  signIn,
  signOut,
  test,
} from './app'

/** The figures of the home board, by their titles. */
async function figures(page: Page) {
  await openTab(page, '工作台')
  const read = async (title: string) => {
    const figure = page.getByText(new RegExp(`^\\d+${title}`))
    return Number((await figure.textContent())!.split(title)[0])
  }
  return {
    expiring: await read('3天内过期客户'),
    contacted: await read('跟进客户数'),
    signed: await read('合作客户数'),
    contracts: await read('新增合同数'),
  }
}

test("a salesperson's day: a customer nearly lost in the morning has signed by the evening", async ({
  page,
  company,
  browser,
}) => {
  test.slow()
  const dialled = await listenToDialler(page)
  await page.goto(company.url)
  await signIn(page, 'wangwei')
  const morning = await figures(page)

  await button(page, /^\d+ 3天内过期客户/).tap()
  const card = page.getByRole('article').first()
  const name = (await card.getByRole('button').first().textContent())!
  const address = (await card.locator('address').textContent())!
  await card.getByRole('button', { name: `联系${name}` }).tap()
  const person = page.getByRole('dialog').getByRole('button').first()
  const contact = (await person.textContent())!
  await person.tap()
  await expect.poll(() => dialled).toHaveLength(1)
  await pressBack(page)

  await goTo(page, company, address)
  await button(page, name).tap()
  await button(page, '操作').tap()
  await button(page, '拜访').tap()
  await page.getByLabel('事由').fill('谈续约')
  await page.getByLabel('目的地').fill(address)
  await chooseNow(page, '开始时间')
  await chooseNow(page, '结束时间')
  await page.getByLabel('详细内容').fill('带上报价单')
  await button(page, '提交').tap()
  await expect(page.getByText('提交成功')).toBeVisible()
  await page.getByRole('tab', { name: '拜访' }).tap()
  await page.getByText('事由:谈续约').tap()
  await button(page, '打卡').tap()
  await expect(page.getByText('打卡成功')).toBeVisible()
  await button(page, '关闭').tap()

  await button(page, '跟进').tap()
  await choose(page, { 状态选择: '已签约', 联系人选择: contact })
  await page.getByLabel('跟进内容').fill('当场签约')
  await button(page, '提交跟进记录').tap()
  await page.getByRole('tab', { name: '跟进' }).tap()
  await expect(page.getByRole('article').filter({ hasText: '当场签约' })).toBeVisible()
  await button(page, '关闭').tap()
  await expect(button(page, name)).toHaveCount(0)
  await button(page, '返回').tap()

  await openMenu(page, '销售订单')
  await button(page, '新增销售单').tap()
  await chooseCustomer(page, name)
  await chooseProduct(page, '灯带 G5')
  await chooseNow(page, '交付日期')
  await choose(page, { 是否含税: '含税', 结款方式: '预付全款' })
  await button(page, '提交').tap()
  await expect(page.getByRole('button', { name }).first()).toContainText('待处理')
  await button(page, '返回').tap()

  await openMenu(page, '我的合同')
  await button(page, '新建').tap()
  await chooseCustomer(page, name)
  await chooseProduct(page, '灯带 G5')
  await page.getByLabel('合同名称').fill('灯带年度合同')
  await choose(page, { 选择付款方式: '分两期' })
  await button(page, '提交').tap()
  const contract = page.getByRole('button', { name: '灯带年度合同' })
  await expect(contract).toContainText('待审核')
  expect(await page.getByText('提交成功').isVisible()).toBe(false) // The contract can be seen.

  const manager = await browser.newPage()
  await openSignedIn(manager, company)
  await openMenu(manager, '待审合同')
  await manager.getByRole('button', { name: '灯带年度合同' }).tap()
  await button(manager, '同意').tap()
  await manager.getByLabel('审核意见').fill('同意')
  await answer(manager, '确定').tap()
  await expect(manager.getByRole('button', { name: '灯带年度合同' })).toHaveCount(0)
  await manager.close()

  await contract.tap()
  await expect(page.getByText('状态：审核通过')).toBeVisible()
  await button(page, '返回').tap()
  await button(page, '返回').tap()
  await expect
    .poll(() => figures(page))
    .toEqual({
      expiring: morning.expiring - 1,
      contacted: morning.contacted + 1,
      signed: morning.signed + 1,
      contracts: morning.contracts + 1,
    })
  await signOut(page)
  await expect(page.getByPlaceholder('用户名')).toBeVisible()
})
