import { chromium, devices } from '@playwright/test'

export const openBrowser = () => chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' })

/** A phone whose processor is slowed four times, on a line that takes 100 ms for each request. */
export async function openPhone(browser) {
  const context = await browser.newContext({ ...devices['Pixel 7'], viewport: { width: 360, height: 780 } })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  const slowDown = (rate = 4) => devtools.send('Emulation.setCPUThrottlingRate', { rate })
  const touch = (type, ...touchPoints) => devtools.send('Input.dispatchTouchEvent', { type, touchPoints })
  await slowDown()
  await devtools.send('Network.enable')
  const line = { offline: false, latency: 100, downloadThroughput: -1, uploadThroughput: -1 }
  await devtools.send('Network.emulateNetworkConditions', line)
  await page.addInitScript(watch)

  return {
    page,
    touch,
    /** What takes long and is not measured may run without it: `slowDown(1)`. */
    slowDown,
    close: () => context.close(),

    async signIn() {
      await page.getByPlaceholder('用户名').fill('demo')
      await page.getByPlaceholder('密码').fill('velmoro')
      await page.waitForTimeout(1500) // The app fetches ahead while the user types.
      return this.open(page.getByRole('button', { name: '提交' }))
    },

    /** Milliseconds from the end of a tap until the screen that it opens can be seen, and until some part of that can. */
    async open(button, part) {
      await page.evaluate((part) => window.followTap(part), part)
      await button.tap()
      return page.evaluate(() => window.times)
    },

    /** Leaves the screen; gives how many are still open. */
    async leave() {
      const screens = page.locator('[data-covered]')
      const left = (await screens.count()) - 1
      await page
        .getByRole('button', { name: /^(返回|关闭)$/ })
        .last()
        .tap()
      await screens.nth(left).waitFor({ state: 'detached' })
      return left
    },

    /** Throws a list up or down. */
    async fling(distance, times) {
      const from = 430 - distance / 2
      for (; times > 0; times--) {
        await touch('touchStart', { x: 180, y: from })
        for (let part = 1; part <= 8; part++) await touch('touchMove', { x: 180, y: from + (distance * part) / 8 })
        await touch('touchEnd')
        await page.waitForTimeout(300)
      }
    },

    /** The most that the page works without a pause meanwhile, in milliseconds of processor time. */
    async longestTask(work) {
      const events = []
      const collect = ({ value }) => events.push(...value)
      const end = new Promise((ended) => devtools.once('Tracing.tracingComplete', ended))
      devtools.on('Tracing.dataCollected', collect)
      await devtools.send('Tracing.start', {
        traceConfig: { includedCategories: ['disabled-by-default-devtools.timeline'] },
      })
      await work()
      await devtools.send('Tracing.end')
      await end
      devtools.off('Tracing.dataCollected', collect)
      const { pid, tid } = events.find(({ name }) => name === 'FireAnimationFrame')
      const tasks = events.filter((event) => event.name === 'RunTask' && event.pid === pid && event.tid === tid)
      return Math.max(...tasks.map(({ tdur = 0 }) => tdur / 1000))
    },

    /** What the page holds, in megabytes. */
    async memory() {
      for (let times = 0; times < 3; times++) await devtools.send('HeapProfiler.collectGarbage')
      return (await devtools.send('Runtime.getHeapUsage')).usedSize / 1e6
    },
  }
}

function watch() {
  /** When something stands on the screen, in milliseconds since the page was opened. */
  window.shown = (find) =>
    new Promise((done) => {
      const look = () => {
        if (find()) setTimeout(() => done(performance.now()))
        else requestAnimationFrame(look)
      }
      requestAnimationFrame(look)
    })

  window.followTap = (part) => {
    const screens = () => [...document.querySelectorAll('[data-covered]')]
    const former = screens()
    const opened = () => screens().find((screen) => !former.includes(screen))
    const awaited = part ? [opened, () => opened()?.querySelector(part)] : [opened]
    window.times = new Promise((done) => {
      const follow = async ({ timeStamp }) => {
        const times = await Promise.all(awaited.map(window.shown))
        done(times.map((time) => time - timeStamp))
      }
      addEventListener('pointerup', follow, { once: true, capture: true })
    })
  }
}
