process.env.TZ = 'Asia/Shanghai'

import { execFileSync } from 'node:child_process'
import { defineConfig } from '@playwright/test'

function findChromium() {
  for (const name of ['chromium', 'google-chrome']) {
    try {
      return execFileSync('which', [name], { encoding: 'utf8' }).trim()
    } catch {
      // not under this name
    }
  }
  throw new Error('No Chromium found: `npm test` installs one.')
}

export default defineConfig({
  testDir: 'tests',
  outputDir: 'test-results',
  workers: 4,
  timeout: 30_000,
  expect: { timeout: 7_000 },
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  use: {
    viewport: { width: 360, height: 780 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    // A worker's answers would pass by those that a journey gives in the server's place.
    serviceWorkers: 'block',
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: process.env.CHROMIUM ?? findChromium(),
      args: ['--disable-gpu', '--disable-quic', '--disable-background-networking', '--disable-component-update'],
    },
  },
})
