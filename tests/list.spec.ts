import { type CDPSession, expect, type Page } from '@playwright/test'
import { test as base } from './app'

/** `open` shows the sample list with the given options. */
const test = base.extend<{ open: (options?: string) => Promise<void> }>({
  open: async ({ page, gallery }, use) =>
    use(async (options = '') => void (await page.goto(`${gallery('toolkit/list')}${options}`))),
})

const cards = (page: Page) => page.getByRole('button', { name: /第\d+/ })
const idsOf = async (page: Page) => (await cards(page).allTextContents()).map((name) => Number(name.match(/\d+/)))
/** The pages that the server was asked for, in their order. */
const asked = (page: Page) => page.getByLabel('请求')
const footer = (page: Page, text: string) => page.getByText(text)

test('pages to the end without a double or a hole, and starts anew when pulled', async ({ page, open, swipe }) => {
  await open('&total=18&size=8')
  await expect(cards(page)).toHaveCount(8)
  await expect(async () => {
    await swipe(180, 700, 0, -600)
    await expect(footer(page, '已加载全部')).toBeInViewport({ timeout: 500 })
  }).toPass()
  expect(await idsOf(page)).toEqual(Array.from({ length: 18 }, (_, index) => index + 1))
  await expect(asked(page)).toHaveText('1 2 3')

  await page.getByRole('button', { name: '搜索' }).tap()
  await expect(cards(page)).toHaveCount(8)
  await expect(cards(page).first()).toBeInViewport()
  await swipe(180, 200, 0, 60)
  await swipe(180, 200, 0, 200)
  await expect(asked(page)).toHaveText('1 2 3 1 1')
  await page.getByRole('button', { name: '搜索' }).tap() // a list that glided on would swallow it
  await expect(asked(page)).toHaveText('1 2 3 1 1 1')
})

test('a short list finds its end', async ({ page, open }) => {
  await open('&total=5&size=2')
  await expect(footer(page, '已加载全部')).toBeVisible()
  await expect(asked(page)).toHaveText('1 2 3')
})

test('a server that fails is asked once, and again at a tap', async ({ page, open, swipe }) => {
  const offline = page.getByLabel('断网')
  const failed = page.getByRole('button', { name: '加载失败' })
  await open('&offline')
  await failed.waitFor()
  await offline.uncheck()
  await failed.tap()
  await expect(cards(page)).toHaveCount(10)

  await offline.check()
  await expect(async () => {
    await swipe(180, 700, 0, -600)
    await expect(failed).toBeInViewport({ timeout: 500 })
  }).toPass()
  await swipe(180, 700, 0, -600)
  await offline.uncheck()
  await failed.tap()
  await expect(cards(page)).toHaveCount(20)
  await expect(asked(page)).toHaveText('1 1 2 2')

  await offline.check()
  await page.getByRole('button', { name: '搜索' }).tap()
  await expect(failed).toBeInViewport()
  await expect(cards(page)).toHaveCount(20)
  await cards(page).last().scrollIntoViewIfNeeded()
  await expect(failed).toHaveCount(2)
  await expect(failed.first()).toBeInViewport()
  await offline.uncheck()
  await failed.first().tap()
  await expect(cards(page)).toHaveCount(10)
})

test('keeps its place while another screen covers it', async ({ page, open }) => {
  await open('&total=200&size=100')
  for (let times = 0; times < 5; times++) await cards(page).last().scrollIntoViewIfNeeded()
  const tapped = page.getByRole('button', { name: `第${(await idsOf(page)).at(-10)}` })
  await tapped.scrollIntoViewIfNeeded()
  const place = await tapped.boundingBox()
  await tapped.tap()
  await page.getByRole('button', { name: '关闭' }).tap()
  await expect(tapped).toBeInViewport()
  expect(await tapped.boundingBox()).toEqual(place)
})

test('a swipe to the left shows what can be done with a row', async ({ page, open, swipe }) => {
  await open()
  const action = page.getByRole('button', { name: '丢回公海' })
  const { x, y } = (await cards(page).nth(2).boundingBox())!
  await swipe(x + 250, y, -120, 5)
  await expect(action).toBeInViewport()
  await cards(page).nth(2).tap()
  await expect.poll(async () => (await cards(page).nth(2).boundingBox())?.x).toBe(x)
  await swipe(x + 250, y, -120, 5)
  await action.tap()
  await expect(page.getByRole('dialog')).toContainText('丢回公海')
})

test.describe(() => {
  test.describe.configure({ retries: 2 }) // other work on the machine may lengthen a task

  test('a thousand cards scroll smoothly on a slow phone', { tag: '@speed' }, async ({ page, open, swipe }) => {
    test.slow()
    const devtools = await page.context().newCDPSession(page)
    await open('&total=1000&size=1000')
    await cards(page).first().waitFor()
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: await leadOverPhone(page) })
    const longest = await longestTask(devtools, async () => {
      for (let times = 0; times < 4; times++) await swipe(180, 700, 0, -600)
      await expect(cards(page).first()).not.toBeInViewport()
      for (let times = 0; times < 2; times++) await swipe(180, 100, 0, 600)
    })
    expect(longest).toBeLessThan(100)
  })
})

/** How many times faster this machine is than a slow phone, which takes 6.4 ms for the same work. */
async function leadOverPhone(page: Page): Promise<number> {
  const shortest = await page.evaluate(() => {
    const times = Array.from({ length: 20 }, () => {
      const start = performance.now()
      JSON.parse(JSON.stringify(Array.from({ length: 10_000 }, (_, index) => [`row ${index}`, index])))
      return performance.now() - start
    })
    return Math.min(...times)
  })
  return Math.max(1, 6.4 / shortest)
}

/** The most that a page worked without a pause, in milliseconds of processor time: a busy machine changes little. */
async function longestTask(devtools: CDPSession, work: () => Promise<void>): Promise<number> {
  const events: Record<string, unknown>[] = []
  devtools.on('Tracing.dataCollected', ({ value }) => events.push(...value))
  const end = new Promise((ended) => devtools.once('Tracing.tracingComplete', ended))
  await devtools.send('Tracing.start', {
    traceConfig: { includedCategories: ['disabled-by-default-devtools.timeline'] },
  })
  await work()
  await devtools.send('Tracing.end')
  await end
  const tasks = events.filter(({ name, tdur }) => name === 'RunTask' && tdur)
  expect(tasks.length).toBeGreaterThan(100)
  return Math.max(...tasks.map(({ tdur }) => Number(tdur) / 1000))
}
