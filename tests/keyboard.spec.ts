import { expect, type Page } from '@playwright/test'
import { button, showScreen, test } from './app'

const screen = 780
const keyboard = 350

/** Lays a keyboard over the page, as an iPhone does, which tells of it by the part that is seen. */
const cover = (page: Page, height: number) => showPart(page, { height: screen - height })

const showPart = (page: Page, part: Partial<Record<'height' | 'scale' | 'offsetTop', number>>) =>
  page.evaluate((values) => {
    for (const [name, value] of Object.entries(values))
      Object.defineProperty(visualViewport, name, { value, configurable: true })
    visualViewport!.dispatchEvent(new Event('resize'))
  }, part)

const places = [
  { route: 'tripAdd', field: '详细内容', submit: '提交' },
  { route: 'contractPendingDetail&id=101', opener: '同意', field: '审核意见', submit: '确定' },
  { route: 'saleProductList', field: '产品查询', submit: '下一步' },
]

for (const { route, opener, field, submit } of places) {
  test(`a keyboard that lies over the page covers neither ${field} nor ${submit}`, async ({ page, company }) => {
    await showScreen(page, company, route)
    if (opener) await button(page, opener).tap()
    await page.getByLabel(field).tap()
    await cover(page, keyboard)
    for (const part of [page.getByLabel(field), button(page, submit)]) {
      await expect
        .poll(async () => {
          await part.scrollIntoViewIfNeeded()
          const { y, height } = (await part.boundingBox())!
          return y + height
        })
        .toBeLessThanOrEqual(screen - keyboard)
    }
    await cover(page, 0)
    await expect.poll(() => page.locator('[data-covered]').last().boundingBox()).toMatchObject({ y: 0, height: screen })
  })
}

test('who has enlarged the page comes to both its ends above a keyboard', async ({ page, company }) => {
  await showScreen(page, company, 'tripAdd')
  await button(page, '提交').waitFor() // Before that nobody listens.
  const [scale, height] = [2, (screen - keyboard) / 2]
  const part = page.locator('[data-covered]').last()
  await showPart(page, { scale, height, offsetTop: 0 })
  await expect.poll(() => part.boundingBox()).toMatchObject({ y: 0, height: screen - keyboard })
  await showPart(page, { scale, height, offsetTop: screen - height })
  await expect.poll(() => part.boundingBox()).toMatchObject({ y: keyboard, height: screen - keyboard })
})
