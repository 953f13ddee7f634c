// How the app does on a phone, beside what it should: on a processor slowed four times, with 100 ms for each request.
// Run it on a quiet machine. `npm run bench -- start lists` measures only these.
import { serve } from '../dist/server/main.js'
import { measureCharts } from './charts.mjs'
import { measureLists } from './lists.mjs'
import { openBrowser } from './phone.mjs'
import { measureScreens } from './screens.mjs'
import { measureStart } from './start.mjs'

const parts = { start: measureStart, screens: measureScreens, lists: measureLists, charts: measureCharts }
const wanted = process.argv.slice(2)

const company = await serve({ appDir: 'dist/app' })
const browser = await openBrowser()
const print = (what, ...columns) => console.log(what.padEnd(40) + columns.map((text) => text.padStart(10)).join(''))

try {
  print('', 'middle', 'most', 'target')
  for (const [name, measure] of Object.entries(parts)) {
    if (wanted.length > 0 && !wanted.includes(name)) continue
    for await (const [what, unit, target, values] of measure(browser, company)) {
      const sorted = values.toSorted((a, b) => a - b)
      const [middle, most] = [sorted[sorted.length >> 1], sorted.at(-1)]
      const written = (value) => `${value.toFixed(value < 20 ? 1 : 0)} ${unit}`
      print(what, written(middle), written(most), target ? `${target} ${unit}` : '', middle > target ? 'missed' : '')
    }
  }
} finally {
  await browser.close()
  await company.close()
}
