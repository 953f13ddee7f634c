import { expect, type Page, type Request } from '@playwright/test'
import axe from 'axe-core'
import type { DemoRequest, DemoServer } from '../demo/main'
import type { Route } from '../src/framework/navigator'
import { pressBack, pressBackTwiceAbove, showScreen, test } from './app'
import { roads } from './roads'

/** These are left by the phone's back key alone. */
const barless: readonly Route[] = ['splash', 'login', 'register', 'dashboard', 'bulletin']

const circumstances: Readonly<Record<string, (page: Page, company: DemoServer) => unknown>> = {
  'with all it needs': () => {},
  'without anything': () => {},
  'without a network': (page) => page.context().setOffline(true),
  'with a server in trouble': (_, company) => company.behave('*', { status: 500 }),
  'with a server that refuses': (_, company) => company.behave('*', { refuse: '现在不行' }),
}

/** Without customers there is no map. */
const closesItself = (route: Route, circumstance: string) =>
  route === 'customerMap' && Object.keys(circumstances).indexOf(circumstance) > 1

const identifiers = /^(ids?|objectID|customer|contract|product|(customer|contract)_?id)$/i
const isMissing = (value: unknown) => /^(0|undefined|null|NaN|)$/.test(String(value))
const changes =
  /\/(store|update\w*|add\w+|create|destroy|delete|receive|transfer|(no)?keep|complete|distribution|purchase|clockIn|reading|profileSave|upload\w*)(\/|$)/

/** What is wrong with a request that a screen sends of its own accord. */
function faultsOf({ path, fields }: DemoRequest) {
  // A menu opens the form for an invoice, which then asks for the details of customer 0.
  if (path === 'v1/customerInvoice/getCustomerInvoiceByCustomer' && fields.customerID === '0') return []
  const missing = Object.keys(fields).filter((name) => identifiers.test(name) && isMissing(fields[name]))
  if (isMissing(path.split('/').at(-1))) missing.push('an identifier')
  return [...missing.map((name) => `${path} asks without ${name}`), ...(changes.test(path) ? [`${path} saves`] : [])]
}

/** What keeps people who see or touch badly from using the screen. */
async function barriersOn(page: Page) {
  const { violations } = await page.evaluate(() =>
    (window as unknown as { axe: typeof axe }).axe.run(
      { exclude: ['[inert]'] },
      {
        rules: {
          'color-contrast': { enabled: false }, // The colours of texts are given, some of them pale.
          'scrollable-region-focusable': { enabled: false }, // The browser lets the keyboard into whatever scrolls.
        },
      },
    ),
  )
  const small = await page
    .locator('input, textarea')
    .evaluateAll((fields) =>
      fields
        .filter((field) => Number.parseFloat(getComputedStyle(field).fontSize) < 16)
        .map(({ outerHTML }) => outerHTML),
    )
  return [
    ...violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`)),
    ...small.map((html) => `An iPhone zooms in on letters below 16 px: ${html}`),
  ]
}

/** Opens a screen above the one that is there, and waits until it has all that it asks for. */
async function openScreen(page: Page, asked: object, isBusy: () => Promise<boolean>) {
  await page.evaluate(
    (asked) =>
      new Promise<void>((opened) => {
        const root = document.getElementById('root')!
        const isOpen = () => root.querySelectorAll('[data-covered]').length > 1
        new MutationObserver(() => isOpen() && opened()).observe(root, { childList: true })
        postMessage(asked)
      }),
    asked,
  )
  do await page.evaluate(() => new Promise((next) => requestIdleCallback(next)))
  while (await isBusy())
}

test.describe.configure({ mode: 'parallel' })
test.use({ contextOptions: { reducedMotion: 'reduce' } })

const softly = expect.configure({ soft: true })
const names = Object.keys(roads) as Route[]
const share = 8
for (let first = 0; first < names.length; first += share) {
  const routes = names.slice(first, first + share)
  test(`whatever happens, there is a way out of ${routes.join(', ')}`, async ({ page, company }) => {
    test.slow()
    const faults: string[] = []
    const underway = new Set<Request>()
    page.on('request', (request) => underway.add(request))
    page.on('requestfinished', (request) => underway.delete(request))
    page.on('requestfailed', (request) => underway.delete(request))
    page.on('pageerror', ({ stack }) => faults.push(`${stack}`))
    page.on('console', (message) => {
      const isOfBrowser = message.text().startsWith('Failed to load resource')
      if (message.type() === 'error' && !isOfBrowser) faults.push(message.text())
    })

    await showScreen(page, company)
    const screens = page.locator('[data-covered]')
    const screen = screens.last()
    const isBusy = async () => underway.size > 0 || (await screen.getByRole('status', { name: '加载中' }).count()) > 0
    await expect(screens).toHaveCount(1)
    await page.evaluate(axe.source)

    for (const route of routes) {
      for (const [circumstance, arrange] of Object.entries(circumstances)) {
        const place = `${route} ${circumstance}`
        const isBare = circumstance === 'without anything'
        const before = company.requests.length
        await arrange(page, company)
        await openScreen(page, { route, ...(!isBare && roads[route]) }, isBusy)
        if (!isBare) await softly.poll(() => barriersOn(page), place).toEqual([])
        if (circumstance === 'with all it needs') {
          await softly(screen.getByText(/没有加载到内容|加载失败|不存在/), place).toHaveCount(0)
        }
        faults.push(...company.requests.slice(before).flatMap(faultsOf))
        softly(faults.splice(0), place).toEqual([])
        company.calm()
        await page.context().setOffline(false)

        const wayOut = screen.getByRole('button', { name: /^(返回|关闭)$/ }).describe(place)
        if (barless.includes(route)) await (route === 'bulletin' ? pressBackTwiceAbove : pressBack)(page)
        else if (!closesItself(route, circumstance)) await wayOut.tap()
        await expect(screens, place).toHaveCount(1)
      }
    }
  })
}
