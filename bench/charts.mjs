/*
 * Builds the chart page with Vite into a temporary folder, serves it on a free port and opens it
 * anew for each chart on the slowed phone. It yields the times of 15 redraws per chart and, where
 * a limit is set, the frame times of a pan. The page takes the times itself, through
 * `window.bench`.
 */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import react from '@vitejs/plugin-react'
import { build, preview } from 'vite'
import { openPhone } from './phone.mjs'

/** What a frame of a pan may take, by chart; the others don't pan. */
const charts = { trend: 5, line: 15, doughnut: undefined, funnel: undefined }

/** How long the charts work on new figures, and on one frame of a pan. */
export async function* measureCharts(browser) {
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
  try {
    for (const [name, limit] of Object.entries(charts)) {
      const { page, touch, close } = await openPhone(browser)
      await page.goto(`${server.resolvedUrls.local[0]}#${name}`)
      // A canvas is 300 pixels wide until it is given a width, so a greater one shows that the
      // chart has sized its layer.
      await page.waitForFunction(() => document.querySelector('canvas[data-layer=series]')?.width > 300)
      const passes = []
      for (let count = 0; count < 15; count++) passes.push(await page.evaluate(() => window.bench.pass()))
      yield [`new figures in the chart "${name}"`, 'ms', undefined, passes]
      if (limit) {
        // Drops the frames drawn so far, so that those of the pan alone are yielded.
        await page.evaluate(() => window.bench.frames.splice(0))
        await touch('touchStart', { x: 300, y: 300 })
        // The finger goes from (300, 300) to (60, 360), mostly sideways.
        for (let step = 1; step <= 60; step++) await touch('touchMove', { x: 300 - 4 * step, y: 300 + step })
        await touch('touchEnd')
        yield [`a frame of its pan`, 'ms', limit, await page.evaluate(() => window.bench.frames)]
      }
      await close()
    }
  } finally {
    await server.close()
    await rm(outDir, { recursive: true })
  }
}
