// How long a salesperson waits on a phone whose processor is slowed four times, with 100 ms for each request: the median
// beside what it may be at the most. Run it on a quiet machine.
import { serve } from '../dist/server/main.js'
import { openBrowser } from './phone.mjs'
import { measureScreens } from './screens.mjs'
import { measureStart } from './start.mjs'

const company = await serve({ appDir: process.env.APP_BUILD ?? 'dist/app' })
const browser = await openBrowser()
try {
  for (const measure of [measureStart, measureScreens]) {
    for await (const [what, unit, limit, values] of measure(browser, company)) {
      const median = values.toSorted((a, b) => a - b)[values.length >> 1]
      const figure = unit === 'ms' ? median.toFixed() : median.toFixed(1)
      console.log(`${what.padEnd(36)} ${figure.padStart(6)} ${unit}  (at most ${limit})${median > limit ? '  !' : ''}`)
    }
  }
} finally {
  await browser.close()
  await company.close()
}
