// How a thousand customers and hundreds of products do on a phone: milliseconds from the tap on the menu to the first
// cards and from there to a whole customer, and the longest task while a list is scrolled, on a processor slowed four
// times.
// `npm run bench` builds the app and the server for it. Run it on a quiet machine.
import { chromium, devices } from '@playwright/test'
import { serve } from '../dist/server/main.js'

const company = await serve({ appDir: process.env.APP_BUILD ?? 'dist/app', customers: 1000, products: 600 })
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' })
const page = await browser.newPage({ ...devices['Pixel 7'], viewport: { width: 360, height: 780 } })
const devtools = await page.context().newCDPSession(page)
/**
 * A rate of 4 slows the processor four times, 1 gives it back its full speed for steps that aren't
 * measured.
 */
const slowDown = (rate) => devtools.send('Emulation.setCPUThrottlingRate', { rate })

try {
  await page.goto(company.url)
  await page.getByPlaceholder('用户名').fill('demo')
  await page.getByPlaceholder('密码').fill('velmoro')
  await page.getByRole('button', { name: '提交' }).tap()
  await page.getByRole('navigation').waitFor()

  // The order matters: this leaves the customer list open, which the next two reports work on.
  await report('first cards after', 11, timeToCards)
  await report('a customer after', 11, timeToCustomer)
  await reportScrolling('customers')

  await slowDown(1)
  await page.reload()
  await page.getByRole('navigation').getByText('CRM').tap()
  // Takes the last button of each name, the one that comes latest in the document, in case a
  // screen beneath has one of the same name.
  for (const name of ['销售订单', '新增销售单', '选择产品']) await page.getByRole('button', { name }).last().tap()
  await page.getByRole('article').first().waitFor()
  await slowDown(4)
  await reportScrolling('products')
} finally {
  await browser.close()
  await company.close()
}

/**
 * The runs go one after another, as they share one page. Sorted as numbers, 11 times have their
 * median at index 11 >> 1 = 5, and 5 times at index 2; the brackets hold the shortest and the
 * longest.
 */
async function report(what, runs, measure) {
  const times = []
  for (let run = 0; run < runs; run++) times.push(await measure())
  times.sort((a, b) => a - b)
  console.log(`${what}: ${times[runs >> 1]} ms (${times[0]} to ${times.at(-1)})`)
}

/**
 * Expects a list at its top. It measures there, then scrolls at full speed until the text that
 * marks the end of the list appears, and measures again on the way back up.
 */
async function reportScrolling(what) {
  await report(`longest task in the first pages of ${what}`, 5, () => longestTask(() => scroll(-500, 4)))
  await slowDown(1)
  while ((await page.getByText('已加载全部').count()) === 0) await scroll(-500, 5)
  await slowDown(4)
  await report(`longest task on the way back from the end of ${what}`, 5, () => longestTask(() => scroll(500, 4)))
}

/**
 * Reloads before each run, so that the list has to be opened from the start every time.
 */
async function timeToCards() {
  await slowDown(1)
  await page.reload()
  await page.getByRole('navigation').getByText('CRM').tap()
  const item = page.getByRole('button', { name: '我的客户' }).last()
  await item.waitFor()
  await page.waitForTimeout(1500) // The app fetches ahead meanwhile, as it does while a user looks for the item.
  await slowDown(4)
  return timeTo('article', item)
}

/**
 * Closes the customer after the measurement, so that the next run finds the list uncovered.
 */
async function timeToCustomer() {
  const time = await timeTo('[role=tablist]', page.getByRole('article').first().getByRole('button').first())
  await page.getByRole('button', { name: '关闭' }).tap()
  await page.waitForTimeout(500)
  return time
}

/**
 * Starts watching in the page before the tap and ends when an element matches `selector`. None may
 * match beforehand, or the first change in the document would end the measurement.
 */
async function timeTo(selector, button) {
  await page.evaluate((selector) => {
    window.took = new Promise((done) => {
      const measure = ({ timeStamp }) => {
        const observer = new MutationObserver(() => {
          if (!document.querySelector(selector)) return
          observer.disconnect()
          // A frame callback runs before the frame is painted; the timeout set in it runs later,
          // so that the work of showing the element counts too.
          requestAnimationFrame(() => setTimeout(() => done(Math.round(performance.now() - timeStamp))))
        })
        observer.observe(document.body, { childList: true, subtree: true })
      }
      // Listening on the window in the capture phase comes before the handlers further down, so
      // the observer stands before they change the page.
      addEventListener('pointerup', measure, { once: true, capture: true })
    })
  }, selector)
  await button.tap()
  // `evaluate` waits for the promise and hands over its value.
  return page.evaluate(() => window.took)
}

async function scroll(distance, times) {
  // `touchEnd` is sent without a position, which gives the empty list of points that the protocol
  // asks for.
  const touch = (type, ...y) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: y.map((y) => ({ x: 180, y })) })
  // Centres the stroke on 430: a distance of -500 leads from 680 up to 180, which scrolls down the
  // list, and 500 leads back, both within the height of 780.
  const from = 430 - distance / 2
  for (; times > 0; times--) {
    await touch('touchStart', from)
    for (let step = 1; step <= 8; step++) await touch('touchMove', from + (distance * step) / 8)
    await touch('touchEnd')
    await page.waitForTimeout(300)
  }
}

async function longestTask(work) {
  const events = []
  const collect = ({ value }) => events.push(...value)
  devtools.on('Tracing.dataCollected', collect)
  await devtools.send('Tracing.start', {
    traceConfig: { includedCategories: ['disabled-by-default-devtools.timeline'] },
  })
  await work()
  // Listens before the end is requested, so that the event can't be missed. The collected events
  // are complete only once it has come.
  const end = new Promise((ended) => devtools.once('Tracing.tracingComplete', ended))
  await devtools.send('Tracing.end')
  await end
  devtools.off('Tracing.dataCollected', collect)
  // `tdur` is processor time in microseconds: 48,200 becomes 48 ms. An event without it counts as
  // 0.
  return Math.round(Math.max(...events.filter(({ name }) => name === 'RunTask').map(({ tdur = 0 }) => tdur / 1000)))
}
