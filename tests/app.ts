import { readFileSync, truncateSync, writeFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { test as base, expect, type Locator, type Page } from '@playwright/test'
import type { DemoServer } from '../demo/main'
import { toMapPoint } from '../src/platform/coordinates'
import { signature } from '../src/service/signature'

interface Pieces {
  /** The sample company with fresh data. Its app is at `company.url`. */
  company: DemoServer
  /** The address of one piece of the gallery, such as "charts/doughnut". */
  gallery: (piece: string) => string
  /** Moves a finger from a place by a distance, and waits until nothing moves any more. */
  swipe: (x: number, y: number, right: number, down: number) => Promise<void>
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
  gallery: async ({ company }, use) => use((piece) => `${company.url}/gallery.html?show=${piece}`),
  page: async ({ page }, use) => {
    const { mouse, touchscreen } = page
    const [wheel, tapAt] = [mouse.wheel.bind(mouse), touchscreen.tap.bind(touchscreen)]
    mouse.wheel = (x, y) => settled(page).then(() => wheel(x, y))
    touchscreen.tap = (x, y) => settled(page).then(() => tapAt(x, y))
    setPaceOfTaps(page.locator('*'))
    // `SLOWED=3 npm run e2e` tries the journeys on a slower machine than this one.
    if (process.env.SLOWED) {
      const devtools = await page.context().newCDPSession(page)
      await devtools.send('Emulation.setCPUThrottlingRate', { rate: Number(process.env.SLOWED) })
    }
    await use(page)
  },
  swipe: async ({ page }, use) => {
    const touch = await touchesOn(page)
    await use(async (x, y, right, down) => {
      await touch('touchStart', { x, y })
      for (let part = 0.125; part <= 1; part += 0.125) {
        // No finger is faster than the screen: the browser would take the next tap for the end of a fling.
        await page.evaluate(() => new Promise(requestAnimationFrame))
        await touch('touchMove', { x: x + right * part, y: y + down * part })
      }
      await touch('touchEnd')
      await standsStill(page)
    })
  },
})

/** What has opened or returned takes no touch for a moment. */
const settled = (page: Page) =>
  page.evaluate(async () => {
    const screens = document.getAnimations().filter(({ id }) => id === 'settle')
    await Promise.allSettled(screens.map(({ finished }) => finished))
  })

/** Waits until nothing scrolls or slides: a list that runs on swallows a tap. */
export const standsStill = (page: Page) =>
  page.evaluate(async () => {
    let frames = 0
    const startAgain = () => void (frames = 0)
    document.addEventListener('scroll', startAgain, true)
    while (frames++ < 12) {
      await new Promise(requestAnimationFrame)
      if (document.getAnimations().some((each) => each instanceof CSSTransition)) startAgain()
    }
    document.removeEventListener('scroll', startAgain, true)
  })

/** Two taps on one button within 400 ms count once: no person means two, but by a double tap, which is always quick. */
function setPaceOfTaps(any: Locator) {
  const locators: Locator & { isPaced?: true } = Object.getPrototypeOf(any)
  if (locators.isPaced) return
  const { tap } = locators
  const lastTaps = new Map<string, number>()
  locators.isPaced = true
  locators.tap = async function (this: Locator, options) {
    const pause = (lastTaps.get(this.toString()) ?? 0) + 450 - Date.now()
    if (pause > 0) await new Promise((resume) => setTimeout(resume, pause))
    await settled(this.page())
    await tap.call(this, options)
    lastTaps.set(this.toString(), Date.now())
  }
  locators.dblclick = async function (this: Locator) {
    await this.tap({ trial: true })
    await clickTwice(this)
    lastTaps.set(this.toString(), Date.now())
  }
}

/** Sends all at once: on a slow machine time passes between one answer and the next. */
async function clickTwice(target: Locator) {
  const { x, y, width, height } = (await target.boundingBox())!
  const devtools = await target.page().context().newCDPSession(target.page())
  const place = { x: x + width / 2, y: y + height / 2, button: 'left', clickCount: 1 } as const
  const types = ['mousePressed', 'mouseReleased', 'mousePressed', 'mouseReleased'] as const
  await Promise.all(types.map((type) => devtools.send('Input.dispatchMouseEvent', { type, ...place })))
}

/** Opens one screen by itself, such as "customerEdit&id=7", as the administrator. */
export const showScreen = (page: Page, company: DemoServer, screen = '') =>
  openSignedIn(page, company, 'demo', `${company.url}/gallery.html?show=toolkit/screen&route=${screen}`)

/** Opens the app as a user who signed in earlier. */
export async function openSignedIn(page: Page, company: DemoServer, user = 'demo', at = company.url): Promise<void> {
  const kept = { api_token_key: await tokenOf(company, user), update_check_time: String(Date.now()) }
  // Any address of the same origin. An app that has just closed a screen may still jump in its history, which stops this.
  await expect(() => page.goto(`${company.url}/favicon.svg`)).toPass()
  await page.evaluate((entries) => void Object.assign(localStorage, entries), kept)
  await page.goto(at)
}

export async function signIn(page: Page, name: string, password = 'velmoro') {
  await page.getByPlaceholder('用户名').fill(name)
  await page.getByPlaceholder('密码').fill(password)
  await page.getByPlaceholder('密码').press('Enter')
}

export async function signOut(page: Page) {
  await openTab(page, '我的')
  await button(page, '退出登录').tap()
  await answer(page, '确定').tap()
}

/** What the server was sent at a path, each time. */
export const sentTo = ({ requests }: DemoServer, path: string) =>
  requests.filter((request) => request.path === path).map(({ fields }) => fields)

/** Does something as a user who works elsewhere meanwhile; gives the server's answer. */
export const ask = async (company: DemoServer, user: string, path: string, fields: Record<string, string>) =>
  post(company, path, fields, await tokenOf(company, user))

async function tokenOf(company: DemoServer, user_name: string) {
  const { token_type, access_token } = await post(company, 'login', { user_name, password: 'velmoro' })
  return `${token_type} ${access_token}`
}

async function post({ url }: DemoServer, path: string, fields: Record<string, string>, authorization = '') {
  const body = new URLSearchParams({ ...fields, ...signature() })
  return (await fetch(`${url}/api/${path}`, { method: 'POST', headers: { authorization }, body })).json()
}

/** A button by its whole name. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })

/** A button of the dialog or sheet that is open. */
export const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true })

/** From now on only the test moves the page's time. */
export async function stopClock({ clock }: Page): Promise<void> {
  await clock.install({ time: 0 })
  await clock.pauseAt(1000)
}

/** The user looks at something else on the phone, or at the app again. */
export const turnTo = (page: Page, what: 'other apps' | 'the app') =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'hidden', { value, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, what === 'other apps')

/** Leaves a form that holds something by its arrow or cross, which asks first. */
export async function leaveForm(page: Page, by: '关闭' | '返回', question = '未提交的内容会丢失') {
  await button(page, by).tap()
  await page.getByText(question).waitFor()
  await button(page, by).tap()
}

/** Shows one of the five tabs. */
export const openTab = (page: Page, name: string) => page.getByRole('navigation').getByText(name).tap()

/** Opens a screen by the menus of the CRM tab. */
export async function openMenu(page: Page, name: string) {
  await openTab(page, 'CRM')
  const item = button(page, name).last()
  // Until the tab is drawn, the last one is that of the home tab, and to look for it there would scroll back.
  await expect.poll(async () => (await item.boundingBox())?.x).toBeGreaterThanOrEqual(0)
  await item.tap()
}

export async function searchFor(page: Page, text: string) {
  await page.getByRole('searchbox').fill(text)
  await page.keyboard.press('Enter')
}

/** Chooses an option for each of some fields, by the fields' names. */
export async function choose(page: Page, choices: Readonly<Record<string, string>>) {
  for (const [field, option] of Object.entries(choices)) {
    await page.getByRole('button', { name: field }).tap()
    await answer(page, option).tap()
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  }
}

/** Chooses a customer for a form, the first one unless named; gives the name. */
export async function chooseCustomer(page: Page, name?: string) {
  await button(page, '选择客户').tap()
  if (name) await searchFor(page, name)
  const chosen = name ?? (await page.getByRole('article').first().textContent())!
  await button(page, `选择${chosen}`).tap()
  await button(page, '选择').tap()
  return chosen
}

/** Chooses one of a product without specifications. */
export async function chooseProduct(page: Page, name: string) {
  await button(page, '选择产品').tap()
  await button(page, name).tap()
  await button(page, '下一步').tap()
  await button(page, '完成').tap()
}

/** Fills a field for a day and a time with what it proposes. */
export async function chooseNow(page: Page, label: string) {
  await button(page, label).tap()
  for (const name of ['选择日期', '选择时间']) {
    await page.getByRole('dialog', { name }).getByRole('button', { name: '确认' }).tap()
  }
}

/** A file to attach. */
export const picture = (name: string) => ({
  name,
  mimeType: 'image/png',
  buffer: readFileSync('public/icons/192.png'),
})

/** A picture of more than 20 MB, as a good camera takes them. */
export function largePicture(): string {
  const path = test.info().outputPath('照片.png')
  writeFileSync(path, '')
  truncateSync(path, 20 * 1024 * 1024 + 1)
  return path
}

/** The phone's back key. The test tool's own `goBack` would not skip history entries as browsers do. */
export async function pressBack(page: Page): Promise<void> {
  const press = await backKeyOf(page)
  await press()
}

/** Two presses that are meant as one. */
export async function pressBackQuickly(page: Page): Promise<void> {
  const press = await backKeyOf(page)
  await Promise.all([press(), press()])
}

/** A press that the app refuses: the browser goes back, and the app forth again. */
export async function pressBackInVain(page: Page): Promise<void> {
  const hasReturned = page.evaluate(() => {
    const { length } = history.state
    return new Promise<void>((resolve) =>
      addEventListener('popstate', ({ state }) => state?.length === length && resolve()),
    )
  })
  await pressBack(page)
  await hasReturned
}

/** Closes a screen that asks for a second press though there is one below: the app has to come forth again first. */
export const pressBackTwiceAbove = (page: Page): Promise<void> => pressBackInVain(page).then(() => pressBack(page))

/** Leaves a first screen that asks for a second press, which counts for a moment only. */
export async function pressBackTwice(page: Page): Promise<void> {
  const question = '再按一次退出APP'
  await page.getByText(question).waitFor({ state: 'hidden' })
  const press = await backKeyOf(page)
  await press()
  // In the page itself: on a slow machine the moment would pass between two looks from outside.
  await page.waitForFunction((text) => document.body.textContent.includes(text), question)
  await press()
}

/** How many things the browser's history stands above the first screen. */
export const historyDepth = (page: Page) => page.evaluate((): number => history.state?.at(-1).depth ?? 0)

async function backKeyOf(page: Page) {
  const devtools = await page.context().newCDPSession(page)
  const key = { key: 'ArrowLeft', code: 'ArrowLeft', windowsVirtualKeyCode: 37, nativeVirtualKeyCode: 37, modifiers: 1 }
  return async () => {
    await devtools.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', ...key })
    await devtools.send('Input.dispatchKeyEvent', { type: 'keyUp', ...key })
  }
}

/** Real fingers on the screen, each at one of the places; none is left when there are no places. */
export async function touchesOn(page: Page) {
  const devtools = await page.context().newCDPSession(page)
  return async (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) => {
    if (type === 'touchStart') await settled(page)
    await devtools.send('Input.dispatchTouchEvent', { type, touchPoints })
  }
}

/** Puts the phone in front of an address. */
export async function goTo(page: Page, company: DemoServer, address: string) {
  const query = new URLSearchParams({ address })
  const answer = await fetch(`${company.url}/map/v3/geocode/geo?${query}`)
  const [lon, lat] = (await answer.json()).geocodes[0].location.split(',').map(Number)
  const shifted = toMapPoint({ lat, lon })
  await page.context().grantPermissions(['geolocation'], { origin: company.url })
  // The way there took longer than the phone keeps a position.
  await page.addInitScript(() => {
    const { getCurrentPosition } = Geolocation.prototype
    Geolocation.prototype.getCurrentPosition = function (found, failed, options) {
      getCurrentPosition.call(this, found, failed, { ...options, maximumAge: 0 })
    }
  })
  await page.context().setGeolocation({ latitude: 2 * lat - shifted.lat, longitude: 2 * lon - shifted.lon })
}

/** The numbers that are dialled from now on. No phone takes a call over here: the browser would ask for one. */
export async function listenToDialler(page: Page): Promise<readonly string[]> {
  const dialled: string[] = []
  await page.exposeFunction('dialled', (address: string) => dialled.push(address))
  await page.addInitScript(() =>
    navigation.addEventListener('navigate', (event) => {
      if (!event.destination.url.startsWith('tel:')) return
      event.preventDefault()
      ;(window as unknown as { dialled: (address: string) => void }).dialled(event.destination.url)
    }),
  )
  return dialled
}
