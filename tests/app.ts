import { readFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { extname, join } from 'node:path'
import { test as base } from '@playwright/test'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.svg': 'image/svg+xml',
}

interface Pieces {
  /** The address of one piece of the gallery, such as "charts/doughnut". */
  gallery: (piece: string) => string
}

export const test = base.extend<Pieces, { files: string }>({
  files: [
    // biome-ignore lint/correctness/noEmptyPattern: the test tool reads the names from this pattern
    async ({}, use) => {
      const server = createServer(async ({ url = '/' }, answer) => {
        const path = new URL(url, 'http://localhost').pathname
        try {
          const body = await readFile(join(process.env.TEST_BUILD ?? 'dist/test', path === '/' ? 'index.html' : path))
          answer.writeHead(200, { 'content-type': types[extname(path)] ?? 'text/html; charset=utf-8' }).end(body)
        } catch {
          answer.writeHead(404).end()
        }
      })
      await new Promise<void>((ready) => server.listen(0, ready))
      await use(`http://localhost:${(server.address() as AddressInfo).port}`)
      server.close()
    },
    { scope: 'worker' },
  ],
  gallery: async ({ files }, use) => use((piece) => `${files}/gallery.html?show=${piece}`),
})
