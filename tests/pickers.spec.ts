import { expect, type Page } from '@playwright/test'
import { pressBack, test } from './app'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })
const row = (page: Page, name: string) => page.getByRole('option', { name, exact: true })

/** Pushes a wheel up so far, as a finger does. */
async function push(page: Page, wheel: string, distance: number) {
  const list = page.getByRole('listbox', { name: wheel })
  await expect(list).toBeInViewport({ ratio: 1 }) // the sheet has risen
  const { x, y, width, height } = (await list.boundingBox())!
  await list.tap({ trial: true }) // and takes touches
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Input.synthesizeScrollGesture', {
    x: x + width / 2,
    y: y + height / 2,
    yDistance: -distance,
    preventFling: true,
  })
}

test.describe('a form with pickers', () => {
  test.beforeEach(async ({ page, gallery }) => {
    await page.goto(gallery('components/pickers'))
  })

  test('a date is turned by finger; a shorter month keeps its last day', async ({ page }) => {
    await button(page, '成立日期 2024-01-31').tap()
    await push(page, '月', 44)
    await expect(row(page, '2月')).toHaveAttribute('aria-selected', 'true')
    await expect(row(page, '29日')).toHaveAttribute('aria-selected', 'true')
    await expect(row(page, '29日')).toBeInViewport({ ratio: 1 })
    await button(page, '确认').tap()
    await expect(button(page, '成立日期 2024-02-29')).toBeVisible()
  })

  test('the back key closes the sheet alone and changes nothing', async ({ page }) => {
    await button(page, '成立日期').tap()
    await row(page, '3月').tap()
    await pressBack(page)
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await expect(button(page, '成立日期 2024-01-31')).toBeFocused()
  })

  test('a time is asked for after its day; without one the day starts at midnight', async ({ page }) => {
    for (const [answer, text] of [
      ['确认', '2024-03-06 08:30'],
      ['取消', '2024-03-06 00:00'],
    ]) {
      await button(page, '开始时间').tap()
      await row(page, '6日').tap()
      await button(page, '确认').tap()
      await expect(page.getByRole('dialog', { name: '选择时间' })).toBeVisible()
      await button(page, answer).tap()
      await expect(button(page, `开始时间 ${text}`)).toBeVisible()
    }
  })

  test('what is missing is told, and what was chosen is sent', async ({ page }) => {
    await button(page, '清除').first().tap()
    await button(page, '提交').tap()
    await expect(page.getByText('请选择成立日期')).toBeVisible()
    await expect(page.getByText('请选择级别')).toBeVisible()

    await page.locator('label', { hasText: '成立日期' }).tap()
    await button(page, '确认').tap()
    await button(page, '行业 制造业/电子').tap()
    await row(page, '其他').tap()
    await button(page, '确认').tap()
    await button(page, '级别 选择级别').tap()
    await button(page, '普通客户').tap()
    await button(page, '提交').tap()
    await expect(page.locator('output')).toHaveText(
      /founded: \d{4}-\d\d-\d\d 00:00:00.000, industry: \[1, 121\], level: 1/,
    )
  })

  test('a follow-up date reaches thirty days, and another day starts at midnight', async ({ page }) => {
    await button(page, '14:05').tap()
    await row(page, '9时').tap()
    await row(page, '30分').tap()
    await button(page, '确认').tap()
    await expect(button(page, '09:30')).toBeVisible()
    await button(page, '2020-06-7').tap()
    await expect(page.getByRole('listbox', { name: '月' }).getByRole('option')).toHaveText(['5月', '6月', '7月'])
    await row(page, '10日').tap()
    await button(page, '确认').tap()
    await expect(button(page, '2020-06-10')).toBeVisible()
    await expect(button(page, '00:00')).toBeVisible()
  })
})

test('a tab keeps its place while another one shows', async ({ page, gallery }) => {
  await page.goto(gallery('components/frames'))
  const list = page.getByRole('list', { name: '跟进' })
  await list.evaluate((it) => it.scrollTo(0, 500))
  await button(page, '合同').tap()
  await expect(page.getByRole('list', { name: '合同' })).toBeInViewport()
  await button(page, '跟进').tap()
  expect(await list.evaluate((it) => it.scrollTop)).toBe(500)
})
