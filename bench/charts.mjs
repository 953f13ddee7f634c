// How long the charts work on a phone: milliseconds for new figures and for one frame of a pan, on a processor slowed
// four times. Run it on a quiet machine.
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import react from '@vitejs/plugin-react'
import { build, preview } from 'vite'

const outDir = await mkdtemp(join(tmpdir(), 'charts-'))
const config = {
  root: import.meta.dirname,
  configFile: false,
  logLevel: 'warn',
  plugins: [react()],
  build: { outDir, emptyOutDir: true, target: 'chrome105' },
  preview: { port: 0 },
}
await build(config)
const server = await preview(config)
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' })

const middle = (times) => times.sort((a, b) => a - b)[Math.floor(times.length / 2)]
const inMilliseconds = (time) => (time === undefined ? '' : time.toFixed(1)).padStart(9)

try {
  console.log('             pass      pan')
  for (const name of ['trend', 'line', 'doughnut', 'funnel']) {
    const context = await browser.newContext({
      viewport: { width: 360, height: 780 },
      deviceScaleFactor: 2,
      hasTouch: true,
    })
    const page = await context.newPage()
    const devtools = await context.newCDPSession(page)
    await page.goto(`${server.resolvedUrls.local[0]}#${name}`)
    await page.waitForFunction(() => document.querySelector('canvas[data-layer=series]')?.width > 300)
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })

    const passes = []
    for (let count = 0; count < 15; count++) passes.push(await page.evaluate(() => window.bench.pass()))

    await page.evaluate(() => window.bench.frames.splice(0))
    const touch = (type, x, y) =>
      devtools.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x, y }] })
    await touch('touchStart', 300, 300)
    for (let step = 1; step <= 60; step++) await touch('touchMove', 300 - 4 * step, 300 + step)
    await touch('touchEnd')
    const frames = await page.evaluate(() => window.bench.frames)
    console.log(name.padEnd(8) + inMilliseconds(middle(passes)) + inMilliseconds(middle(frames)))
    await context.close()
  }
} finally {
  await browser.close()
  await server.close()
  await rm(outDir, { recursive: true })
}
