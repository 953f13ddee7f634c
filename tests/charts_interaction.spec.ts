import { expect, type Page } from '@playwright/test'
import { showScreen, test, touchesOn } from './app'
import { colorAt, layer, open } from './charts'

type Place = readonly [x: number, y: number]

/** All fingers at once; the clock stands still unless it is told to run. */
async function fingersOn(page: Page) {
  const touch = await touchesOn(page)
  const pointsAt = (places: readonly Place[]) => places.map(([x, y]) => ({ x, y }))
  return {
    down: (...places: Place[]) => touch('touchStart', ...pointsAt(places)),
    async move(...places: Place[]) {
      await touch('touchMove', ...pointsAt(places))
      await page.clock.runFor(50)
    },
    async up() {
      await touch('touchEnd')
      await page.clock.runFor(50)
    },
  }
}

/** The first and the last day in view. */
async function daysInView(page: Page) {
  const texts = await layer(page, 'series').innerText()
  const days = texts.split('\n').filter((text) => /^\d\d$/.test(text))
  return `${days[0]} to ${days.at(-1)}`
}

test('a tap on a point of the trend tells its day, each for its own time', async ({ page, gallery }) => {
  await open(page, gallery('charts/cartesian&duration=0'), 50)
  const tooltip = layer(page, 'tooltip')
  await page.touchscreen.tap(170, 290)
  await page.clock.runFor(400)
  await expect(tooltip).toHaveText('合同数\n1970-01-13 : 5')
  expect(await colorAt(page, 150, 240)).toBe('#000816')

  // A second touch shows for its full time, whatever is left of the first one's.
  await page.clock.runFor(2000)
  await page.touchscreen.tap(345, 190)
  await page.clock.runFor(2900)
  await expect(tooltip).toHaveText('合同数\n1970-01-30 : 6')
  await page.clock.runFor(200)
  await expect(tooltip).toBeEmpty()

  await page.touchscreen.tap(165, 275)
  await page.clock.runFor(400)
  await expect(tooltip).toHaveText(/ : 5$/)
  await page.getByRole('button', { name: '合同数' }).tap()
  await page.clock.runFor(50)
  await expect(tooltip).toBeEmpty()
})

test('two fingers zoom what lies between them, one moves it, a rectangle picks a part', async ({ page, gallery }) => {
  await open(page, gallery('charts/cartesian&duration=0'), 50)
  const { down, move, up } = await fingersOn(page)
  await down([140, 300], [240, 400])
  await move([130, 290], [250, 410])
  await move([90, 250], [290, 450])
  await up()
  expect(await daysInView(page)).toBe('09 to 22')

  await down([200, 400])
  await move([180, 400])
  await move([80, 400])
  await up()
  expect(await daysInView(page)).toBe('13 to 27')

  await down([100, 200])
  await page.clock.runFor(600)
  await move([200, 400])
  await expect(layer(page, 'zoom')).toHaveText(/^21\n16\n/)
  await up()
  await expect(layer(page, 'zoom')).toBeEmpty()
  expect(await daysInView(page)).toBe('16 to 20')
})

test('touches on a trend move an enlarged page and make it small again', async ({ page, company, swipe }) => {
  await showScreen(page, company, 'countTrend')
  await expect(layer(page, 'series')).toContainText('01')
  const seen = (what: 'scale' | 'offsetLeft') => page.evaluate((name) => visualViewport![name], what)
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setPageScaleFactor', { pageScaleFactor: 3 })
  await page.locator('[data-enlarged]').waitFor()
  await swipe(100, 150, -60, 0)
  expect(await seen('offsetLeft')).toBeGreaterThan(20)

  const touch = await touchesOn(page)
  await touch('touchStart', { x: 10, y: 150 }, { x: 110, y: 150 })
  for (const way of [10, 20, 30, 40]) await touch('touchMove', { x: 10 + way, y: 150 }, { x: 110 - way, y: 150 })
  await touch('touchEnd')
  await expect.poll(() => seen('scale')).toBeLessThan(2)
})

test('trackball and crosshair follow the finger and go with it', async ({ page, gallery }) => {
  await open(page, gallery('charts/interaction'), 50)
  const { down, move, up } = await fingersOn(page)
  for (const [name, y, first, second] of [
    ['trackball', 120, '9\n6', '2\n0'],
    ['crosshair', 600, /^7日\n8/, /^17日\n8/],
  ] as const) {
    const texts = layer(page, name).first()
    await down([100, y])
    await page.clock.runFor(50)
    await expect(texts).toHaveText(first)
    await move([200, y])
    await move([201, y])
    await expect(texts).toHaveText(second)
    await up()
    await expect(texts).toBeEmpty()
  }
})

test('a touch selects a line and lets it go', async ({ page, gallery }) => {
  await open(page, gallery('charts/interaction'), 50)
  const chart = page.getByRole('region', { name: '选择整条线' })
  await chart.scrollIntoViewIfNeeded()
  const { x, y } = (await chart.boundingBox())!
  // Where the first line reaches its highest value, and where the second one does.
  const colors = () => Promise.all([colorAt(page, x + 70, y + 100), colorAt(page, x + 70, y + 133)])
  const before = await colors()
  await page.touchscreen.tap(x + 70, y + 95)
  await page.clock.runFor(50)
  expect(await colors()).toEqual(['#355c7d', '#dfb5c1'])
  await page.touchscreen.tap(x + 70, y + 95)
  await page.clock.runFor(50)
  expect(await colors()).toEqual(before)
})

test('a screen can show and hide what a touch does', async ({ page, gallery }) => {
  await open(page, gallery('charts/calls'), 50)
  const texts = page.locator('p:is([data-layer="tooltip"], [data-layer="trackball"], [data-layer="crosshair"])')
  await page.getByRole('button', { name: '显示' }).tap()
  await page.clock.runFor(500)
  await expect(texts).toHaveText(['状态2 : 4', '状态1 : 6', /状态2 : 1$/, '1', /^状态2/])
  await page.getByRole('button', { name: '隐藏' }).tap()
  await page.clock.runFor(50)
  await expect(texts).toHaveText(['', '', '', '', ''])
})
