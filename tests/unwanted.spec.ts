import { expect, type Page } from '@playwright/test'
import type { DemoServer } from '../demo/main'
import { answer, ask, button, pressBack, sentTo, showScreen, test } from './app'

// What must not happen, and would go unnoticed on most days.

/** Shows a record that differs in some parts from the server's. */
async function showChanged(page: Page, company: DemoServer, screen: string, path: string, changes: object) {
  const found = await ask(company, 'demo', `${path}/${screen.split('=').at(-1)}`, {})
  Object.assign(found.data ?? found, changes)
  company.behave(path, { raw: JSON.stringify(found) })
  await showScreen(page, company, screen)
}

test('who may not delete a record is not offered it', async ({ page, company }) => {
  test.slow()
  for (const [screen, path] of [
    ['customerDetail&id=7', 'v1/customer/show'],
    ['contractDetail&id=101', 'v1/contract/detail'],
    ['second&id=1', 'v1/sales/getPorder'],
    ['scheduleDetail&id=5', 'v1/office/schedule/getDetail'],
  ]) {
    await showChanged(page, company, screen, path, { canDelete: false, canEdit: true })
    if (!screen.startsWith('schedule')) await button(page, '操作').tap()
    await expect(button(page, '编辑')).toBeVisible()
    await expect(button(page, '删除')).toHaveCount(0)
  }
})

test('取消 deletes nothing', async ({ page, company }) => {
  for (const [screen, path] of [
    ['tripDetailed&id=1', 'v1/office/trip/delete/1'],
    ['scheduleDetail&id=5', 'v1/office/schedule/delete/5'],
  ]) {
    await showScreen(page, company, screen)
    for (const name of ['取消', '确定']) {
      await button(page, '删除').tap()
      expect(sentTo(company, path)).toHaveLength(0)
      await answer(page, name).tap()
      await expect(page.getByRole('dialog')).toHaveCount(0)
    }
    await expect.poll(() => sentTo(company, path)).toHaveLength(1)
  }
})

test('a chooser that was dismissed leads nowhere', async ({ page, company }) => {
  await showScreen(page, company, 'customerPublic')
  await page.getByRole('button', { name: /^选择/ }).first().tap()
  for (const leave of [() => pressBack(page), () => answer(page, '林晓雯').tap()]) {
    await button(page, '分配').tap()
    await expect(answer(page, '林晓雯')).toBeVisible()
    await expect(page.getByText('确定要分配客户吗？')).toHaveCount(0)
    await leave()
  }
  await answer(page, '取消').tap()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  expect(sentTo(company, 'v1/customer/transfer')).toEqual([])
})

test('a contract for one day is not refused, and a date that the app cannot read not replaced', async ({
  page,
  company,
}) => {
  const dates = { signedDate: '2026年5月1日', begin: '2026-05-01 18:00:00', end: '2026-05-01' }
  await showChanged(page, company, 'contractEdit&id=101', 'v1/contract/detail', dates)
  await page.getByLabel('合同名称').fill('一日布展合同')
  await button(page, '提交').tap()
  await expect
    .poll(() => sentTo(company, 'v1/contract/update'))
    .toMatchObject([{ name: '一日布展合同', signedDate: dates.signedDate, end: '2026-05-01 00:00:00.000' }])
})

test('a contract that was decided meanwhile does not wait any more', async ({ page, company }) => {
  const decided = { canAudit: false, statusName: '审核通过' }
  await showChanged(page, company, 'contractPendingDetail&id=101', 'v1/contract/detail', decided)
  await expect(page.getByText('审核通过', { exact: true })).toBeVisible()
  await expect(page.getByText('待审核')).toHaveCount(0)
})

test('the products of a contract are no dead button, whatever its number', async ({ page, company }) => {
  await showChanged(page, company, 'contractDetail&id=101', 'v1/contract/detail', { id: 'HT-101' })
  await button(page, '合同产品').tap()
  await expect(page.getByText(/产品总计：\d/)).toBeVisible()
})

test('a status that comes as a number is not listed twice', async ({ page, company }) => {
  const states = [{ label: '意向客户', value: '3' }]
  company.behave('v1/system/config/getConfigs', { raw: JSON.stringify({ data: states }) })
  await showChanged(page, company, 'customerEdit&id=7', 'v1/customer/show', { status: 3, statusName: '意向客户' })
  await button(page, '选择状态 意向客户').tap()
  await expect(page.getByRole('dialog').getByRole('button')).toHaveCount(1)
})

test('one contact does not wait for another to be deleted', async ({ page, company }) => {
  const path = 'v1/contact/destroy'
  await showScreen(page, company, 'customerDetail&id=229&type=signing')
  const { data } = await ask(company, 'demo', 'v1/contact/getContact/229', {})
  company.behave('v1/contact/getContact', {
    raw: JSON.stringify({ data: [...data, { ...data[0], id: 2, realname: '周敏' }] }),
  })
  const answerLate = company.hold(path, { times: 1 })
  for (const name of [data[0].realname, '周敏']) {
    await button(page, '联系人').tap()
    await answer(page, name).tap()
    await answer(page, '删除').tap()
    if (name !== '周敏') await pressBack(page)
  }
  await expect.poll(() => company.requests.filter((request) => request.path.startsWith(path))).toHaveLength(2)
  await expect(page.getByText('删除成功')).toBeVisible()
  answerLate()
})
