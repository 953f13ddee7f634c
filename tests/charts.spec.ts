import { expect } from '@playwright/test'
import { test } from './app'
import { colorAt, layer, open, show } from './charts'

test('a doughnut shows its shares; the legend takes one out and brings it back', async ({ page, gallery }) => {
  await open(page, gallery('charts/doughnut'))
  await expect(layer(page, 'labels')).toHaveText('5\n12\n8\n2')
  // Just below 3 o'clock the first slice begins.
  expect(await colorAt(page, 270, 190)).toBe('#355c7d')

  const entry = page.getByRole('button', { name: '待审批' })
  await entry.tap()
  await page.clock.runFor(2000)
  await expect(entry).toHaveAttribute('aria-pressed', 'false')
  await expect(layer(page, 'labels')).toHaveText('12\n8\n2')
  expect(await colorAt(page, 270, 190)).toBe('#c06c84')

  await entry.tap()
  await page.clock.runFor(2000)
  expect(await colorAt(page, 270, 190)).toBe('#355c7d')
})

test('a picture that the phone has dropped is painted again', async ({ page, gallery }) => {
  await open(page, gallery('charts/doughnut'))
  await page.locator('canvas[data-layer="series"]').evaluate((canvas: HTMLCanvasElement) => {
    canvas.getContext('2d')!.reset()
    canvas.dispatchEvent(new Event('contextrestored'))
  })
  expect(await colorAt(page, 270, 190)).not.toBe('#355c7d')
  await page.clock.runFor(50)
  expect(await colorAt(page, 270, 190)).toBe('#355c7d')
})

test('a funnel rises from the bottom; its segments take the new sizes at once', async ({ page, gallery }) => {
  await open(page, gallery('charts/funnel'), 700)
  const ground = await colorAt(page, 10, 300)
  expect([await colorAt(page, 165, 255), await colorAt(page, 165, 57)]).toEqual(['#355c7d', ground])
  // What already stands answers.
  await page.touchscreen.tap(165, 255)
  await page.clock.runFor(400)
  await expect(layer(page, 'tooltip')).toHaveText('初步接触 : 38')
  await page.clock.runFor(4000)
  expect(await colorAt(page, 165, 57)).toBe('#74b49b')

  await page.getByRole('button', { name: '初步接触' }).tap()
  await page.clock.runFor(50)
  await expect(layer(page, 'labels')).toHaveText('26\n17\n11\n8')
  expect(await colorAt(page, 165, 255)).toBe('#c06c84')
})

test('a tap on a slice says what it stands for, for three seconds', async ({ page, gallery }) => {
  const tooltip = layer(page, 'tooltip')
  await open(page, gallery('charts/doughnut'))
  await page.touchscreen.tap(100, 250)
  await page.clock.runFor(400)
  await expect(tooltip).toHaveText('执行中 : 12')
  await page.clock.runFor(3000)
  await expect(tooltip).toBeEmpty()

  await show(page, gallery('charts/paid_share'), 100)
  await page.touchscreen.tap(190, 115)
  await page.clock.runFor(400)
  await expect(tooltip).toHaveText('已收款 : 7.0%')
})

test('a tap moves a slice out', async ({ page, gallery }) => {
  await open(page, gallery('charts/circular_options'))
  const before = await page.locator('canvas[data-layer="series"]').first().screenshot()
  await page.touchscreen.tap(165, 150)
  await page.clock.runFor(50)
  expect(await page.locator('canvas[data-layer="series"]').first().screenshot()).not.toEqual(before)
})

test('whatever the figures and the touches are, a chart answers', async ({ page, gallery }) => {
  const errors: string[] = []
  page.on('pageerror', ({ message }) => errors.push(message))
  await open(page, gallery('charts/odd_data'), 50)
  await page.clock.fastForward(2000) // without all the pictures between, which take long
  const charts = page.locator('figure')
  for (const chart of await charts.all()) {
    const box = await chart.boundingBox()
    if (!box?.height || box.y > 700) continue
    await page.touchscreen.tap(box.x + box.width / 4, box.y + box.height / 2)
  }
  await page.getByRole('button').evaluateAll((entries: HTMLElement[]) => entries.forEach((entry) => void entry.click()))
  await page.clock.runFor(50)
  await page.clock.fastForward(2000)
  expect(errors).toEqual([])
  await expect(charts.filter({ hasText: '很多' }).first()).toBeVisible()
})
