// How long a salesperson waits on a phone: milliseconds from a cold start to the login screen and from signing in to the
// shell, with 100 ms for each request, on a processor slowed four times. Run it on a quiet machine.
import { chromium } from '@playwright/test'
import { serve } from '../dist/server/main.js'

const company = await serve({ appDir: process.env.APP_BUILD ?? 'dist/app' })
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' })
const times = { 'login screen after': [], 'shell after signing in': [] }

try {
  for (let run = 0; run < 7; run++) {
    const context = await browser.newContext({ viewport: { width: 360, height: 780 }, isMobile: true, hasTouch: true })
    const page = await context.newPage()
    const devtools = await context.newCDPSession(page)
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    await devtools.send('Network.enable')
    await devtools.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: 100,
      downloadThroughput: -1,
      uploadThroughput: -1,
    })
    await page.addInitScript(watch)
    await page.goto(company.url, { waitUntil: 'commit' })
    times['login screen after'].push(await page.evaluate(() => window.shown('input[type=password]')))
    await page.getByPlaceholder('用户名').fill('demo')
    await page.getByPlaceholder('密码').fill('velmoro')
    await page.waitForTimeout(1500) // The app fetches ahead while the user types.
    const shell = page.evaluate(() => window.shown('nav'))
    const start = await page.evaluate(() => performance.now())
    await page.getByRole('button', { name: '提交' }).tap()
    times['shell after signing in'].push((await shell) - start)
    await context.close()
  }
  for (const [what, all] of Object.entries(times)) {
    const [least, middle, most] = [0, 3, 6].map((place) => Math.round(all.toSorted((a, b) => a - b)[place]))
    console.log(`${what}: ${middle} ms (${least} to ${most})`)
  }
} finally {
  await browser.close()
  await company.close()
}

/** Gives the page a way to tell when something stands on the screen, in milliseconds since it was opened. */
function watch() {
  window.shown = (selector) =>
    new Promise((done) => {
      const look = () => {
        if (document.querySelector(selector)) setTimeout(() => done(performance.now()))
        else requestAnimationFrame(look)
      }
      look()
    })
}
