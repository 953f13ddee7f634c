import { resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { test as base, type Page } from '@playwright/test'
import type { DemoServer } from '../demo/main'

interface Pieces {
  /** The sample company with fresh data. Its app is at `company.url`. */
  company: DemoServer
  /** The address of one piece of the gallery, such as "charts/doughnut". */
  gallery: (piece: string) => string
}

export const test = base.extend<Pieces, { server: DemoServer }>({
  server: [
    // biome-ignore lint/correctness/noEmptyPattern: the test tool reads the names from this pattern
    async ({}, use) => {
      const { serve }: typeof import('../demo/main') = await import(pathToFileURL(resolve('dist/server/main.js')).href)
      const server = await serve({ appDir: resolve(process.env.TEST_BUILD ?? 'dist/test') })
      await use(server)
      await server.close()
    },
    { scope: 'worker' },
  ],
  company: async ({ server }, use) => {
    server.reset()
    await use(server)
  },
  gallery: async ({ server }, use) => use((piece) => `${server.url}/gallery.html?show=${piece}`),
})

/** The phone's back key. The test tool's own `goBack` would not skip history entries as browsers do. */
export async function pressBack(page: Page): Promise<void> {
  const devtools = await page.context().newCDPSession(page)
  const key = { key: 'ArrowLeft', code: 'ArrowLeft', windowsVirtualKeyCode: 37, nativeVirtualKeyCode: 37, modifiers: 1 }
  await devtools.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', ...key })
  await devtools.send('Input.dispatchKeyEvent', { type: 'keyUp', ...key })
  await devtools.detach()
}
