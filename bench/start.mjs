/*
 * Starts the app seven times, each in a new browser context without a cache or a sign-in, and
 * gathers the wait for the login screen, the wait for the shell and the jumps of the home board.
 */
import { openPhone } from './phone.mjs'

/** From the cold start to the home board. */
export async function* measureStart(browser, { url }) {
  const times = { login: [], shell: [], jumps: [] }
  for (let run = 0; run < 7; run++) {
    const phone = await openPhone(browser)
    // Returns once the answer begins to arrive, so that the login screen is watched for while the
    // page loads.
    await phone.page.goto(url, { waitUntil: 'commit' })
    times.login.push(
      await phone.page.evaluate(() => window.shown(() => document.querySelector('input[type=password]'))),
    )
    times.shell.push(...(await phone.signIn()))
    await phone.page.getByText('本月TOP10').waitFor()
    await phone.page.waitForTimeout(1000)
    times.jumps.push(await phone.page.evaluate(shareThatJumped))
    await phone.close()
  }
  yield ['login screen after a cold start', 'ms', 1500, times.login]
  yield ['shell after signing in', 'ms', 1000, times.shell]
  yield ['jumps of the home board as it fills', '%', 1, times.jumps]
}

/** How much of the screen has moved without a touch, in percent. */
const shareThatJumped = () =>
  new Promise((done) => {
    const add = (list) => done(100 * list.getEntries().reduce((sum, { value }) => sum + value, 0))
    // `buffered` also hands over the shifts from before this call.
    new PerformanceObserver(add).observe({ type: 'layout-shift', buffered: true })
    // Without a shift the observer isn't called, and this gives 0. After an answer it has no
    // effect, as a promise settles once.
    setTimeout(done, 1000, 0)
  })
