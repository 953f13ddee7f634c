import { expect, type Page } from '@playwright/test'
import { test, touchesOn } from './app'
import { layer, open, show } from './charts'

/** Whether the canvas shows a colour somewhere in its column at a share of its width. */
const isSeen = (page: Page, color: readonly number[], share: number) =>
  page.locator('canvas[data-layer="series"]').evaluate(
    (canvas: HTMLCanvasElement, [share, ...color]) => {
      const { width, height } = canvas
      const { data } = canvas.getContext('2d')!.getImageData(Math.round(width * share), 0, 1, height)
      return data.some((_, at) => at % 4 === 0 && color.every((part, index) => data[at + index] === part))
    },
    [share, ...color, 255],
  )
const line = [0x35, 0x5c, 0x7d]
const white = [255, 255, 255]

const texts = async (page: Page) => (await layer(page, 'series').innerText()).split('\n')

test('the trend draws itself in from the left, then its marker appears', async ({ page, gallery }) => {
  await open(page, gallery('charts/cartesian&data=equal'), 1000)
  expect([await isSeen(page, line, 0.4), await isSeen(page, line, 0.85)]).toEqual([true, false])
  await page.clock.runFor(1050)
  expect([await isSeen(page, line, 0.4), await isSeen(page, line, 0.85)]).toEqual([true, true])

  await show(page, gallery('charts/cartesian&data=one'), 2000)
  const marker = async () =>
    (await Promise.all([0.5, 0.52, 0.54].map((share) => isSeen(page, white, share)))).includes(true)
  expect(await marker()).toBe(false)
  await page.clock.runFor(600)
  expect(await marker()).toBe(true)
  // Another size of the page is no reason to start again.
  await page.setViewportSize({ width: 360, height: 600 })
  await page.clock.runFor(50)
  expect(await marker()).toBe(true)
})

test('without bounds a chart is 300 wide and 300 high, its margin included', async ({ page, gallery }) => {
  await open(page, gallery('charts/cartesian&duration=0'), 50)
  const size = await page.locator('figure').evaluate((chart: HTMLElement) => {
    chart.parentElement!.style.cssText = 'display: inline-flex; height: auto'
    return [chart.offsetWidth, chart.offsetHeight]
  })
  expect(size).toEqual([300, 300])
})

for (const data of ['none', 'one', 'equal', 'thousands']) {
  test(`a chart answers every touch: ${data}`, async ({ page, gallery }) => {
    const errors: string[] = []
    page.on('pageerror', ({ message }) => errors.push(message))
    await open(page, gallery(`charts/cartesian&data=${data}&duration=0`), 50)
    const before = await texts(page)
    const touch = await touchesOn(page)

    // A long press and a drag exactly sideways select days, not values.
    await touch('touchStart', { x: 100, y: 300 })
    await page.clock.runFor(600)
    await touch('touchMove', { x: 250, y: 300 })
    await touch('touchEnd')
    await page.clock.runFor(50)
    const selected = await texts(page)
    expect(selected.slice(-4)).toEqual(before.slice(-4))

    // Two fingers at one height zoom the days, not the values.
    await touch('touchStart', { x: 150, y: 300 }, { x: 210, y: 300 })
    await touch('touchMove', { x: 100, y: 300 }, { x: 260, y: 300 })
    await touch('touchMove', { x: 60, y: 300 }, { x: 300, y: 300 })
    await touch('touchEnd')
    await page.clock.runFor(50)
    if (data !== 'none' && data !== 'one') expect(await texts(page)).not.toEqual(selected)
    expect(errors).toEqual([])
  })
}
