import { expect, type Page } from '@playwright/test'
import { test as base, historyDepth, pressBack, pressBackQuickly, pressBackTwice } from './app'

type Way = 'navigation' | 'history'

/** By `history` the browser is one that lacks `navigation`. */
const test = base.extend<{ way: Way }>({
  way: ['navigation', { option: true }],
  page: async ({ page, way }, use) => {
    if (way === 'history') await page.addInitScript(() => Reflect.deleteProperty(window, 'navigation'))
    await use(page)
  },
})

const level = (page: Page, number: number) => expect(page.getByRole('heading', { name: `第${number}层` })).toBeVisible()
const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap()

test.beforeEach(async ({ page, gallery }) => {
  await page.goto('about:blank')
  await page.goto(gallery('toolkit/navigator'))
  await level(page, 0)
})

for (const way of ['navigation', 'history'] satisfies Way[]) {
  test.describe(`by ${way}`, () => {
    test.use({ way })

    test('closes one thing at a time and keeps what was typed below', async ({ page }) => {
      await page.getByLabel('备注').fill('门口')
      await tap(page, '打开')
      await level(page, 1)
      await tap(page, '询问')
      await expect(page.getByRole('dialog')).toBeVisible()
      await pressBack(page)
      await expect(page.getByRole('dialog')).toBeHidden()
      await level(page, 1)
      await expect(page.getByText('按钮undefined')).toBeVisible()
      await expect(page.getByRole('button', { name: '询问' })).toBeFocused()
      await pressBack(page)
      await level(page, 0)
      await expect(page.getByLabel('备注')).toHaveValue('门口')
      await expect(page.getByText('undefined')).toBeVisible()
    })

    test('the first screen asks for a second press, again after a pause', async ({ page }) => {
      await page.getByLabel('备注').tap()
      const toast = page.getByText('再按一次退出APP')
      await pressBack(page)
      await expect(toast).toBeVisible()
      await expect(toast).toBeHidden()
      await level(page, 0)
      await pressBackTwice(page)
      await expect(page).toHaveURL('about:blank')
    })

    test('two quick presses are one where something was typed', async ({ page, company }) => {
      await page.goto('about:blank')
      await page.goto(company.url)
      await tap(page, '去注册')
      await page.getByRole('button', { name: '注册', exact: true }).waitFor() // The login screen has such a field, too.
      await page.getByPlaceholder('用户名').fill('liwei')
      await expect.poll(() => historyDepth(page)).toBeGreaterThan(0)
      await pressBackQuickly(page)
      await expect(page.getByText('再按一次返回，未提交的内容会丢失')).toBeVisible()
      await expect(page.getByPlaceholder('用户名')).toHaveValue('liwei')
      await expect(async () => {
        await pressBack(page)
        expect(page.url()).toBe('about:blank')
      }).toPass({ intervals: [500] })
    })

    test('a refused press keeps the app, however often it comes', async ({ page }) => {
      await tap(page, '打开')
      await level(page, 1)
      await tap(page, '强制')
      for (let press = 0; press < 4; press++) {
        await pressBack(page)
        await expect.poll(() => historyDepth(page)).toBe(3)
      }
      await expect(page.getByText('必须升级')).toBeVisible()
    })

    test('screens that open without a touch do not let a press skip the app', async ({ page }) => {
      await tap(page, '稍后打开')
      await level(page, 1)
      await page.getByRole('button', { name: '稍后打开' }).evaluate((button: HTMLElement) => button.click())
      await level(page, 2)
      await page.getByRole('button', { name: '稍后打开' }).evaluate((button: HTMLElement) => button.click())
      await level(page, 3)
      for (const number of [2, 1, 0]) {
        await pressBack(page)
        await level(page, number)
      }
    })

    test('a jump of the app in its history that comes late is not taken for a press', async ({ page }) => {
      for (const number of [1, 2, 3]) {
        await tap(page, '打开')
        await level(page, number)
      }
      const jumps = await page.evaluateHandle(() => {
        const held: (() => void)[] = []
        const hold = (jump: () => void) => {
          held.push(jump)
          return {}
        }
        history.go = (steps) => hold(() => History.prototype.go.call(history, steps))
        if (globalThis.navigation)
          navigation.traverseTo = (...jump) => hold(() => Navigation.prototype.traverseTo.apply(navigation, jump))
        return held
      })
      for (const number of [2, 1]) {
        await tap(page, '完成')
        await level(page, number)
      }
      await expect.poll(() => jumps.evaluate((held) => held.length)).toBe(2) // the first one has been given up
      await jumps.evaluate((held) => {
        Reflect.deleteProperty(history, 'go')
        if (globalThis.navigation) Reflect.deleteProperty(navigation, 'traverseTo')
        held[0]()
      })
      await expect.poll(() => historyDepth(page)).toBe(2)
      await level(page, 1)
    })

    test('a press counts that leads to where the app is about to jump itself', async ({ page }) => {
      for (const number of [1, 2]) {
        await tap(page, '打开')
        await level(page, number)
      }
      // The screen closes by itself as the key goes down, and the browser has gone back before the busy app has jumped.
      await page.getByRole('button', { name: '完成' }).evaluate((close: HTMLElement) => {
        const wait = () => {
          for (const start = performance.now(); performance.now() < start + 200; );
        }
        history.go = (steps) => {
          wait()
          History.prototype.go.call(history, steps)
        }
        if (globalThis.navigation)
          navigation.traverseTo = (...jump) => {
            wait()
            return Navigation.prototype.traverseTo.apply(navigation, jump)
          }
        addEventListener('keydown', () => close.click(), { once: true })
      })
      await pressBack(page)
      await level(page, 0)
    })

    test('a double tap opens or closes one screen, a replaced one does not come back', async ({ page }) => {
      await page.getByRole('button', { name: '打开', exact: true }).dblclick()
      await level(page, 1)
      await tap(page, '打开')
      await page.getByRole('button', { name: '完成', exact: true }).dblclick()
      await level(page, 1)
      await tap(page, '替换')
      await level(page, 2)
      await tap(page, '完成')
      await level(page, 0)
      await expect(page.getByText('undefined')).toBeVisible()
      await tap(page, '打开')
      await level(page, 1)
      await tap(page, '完成')
      await expect(page.getByText('完成').first()).toBeVisible()
      await tap(page, '打开')
      await tap(page, '重新开始')
      await level(page, 0)
      await pressBack(page)
      await expect(page).toHaveURL('about:blank')
    })

    test('a web page inside the app cannot take the key away, however much history it writes', async ({
      page,
      company,
      way,
    }) => {
      // Without `navigation` the app has to count them, and Chromium tells the number of many too late.
      const script = `for (let step = ${way === 'history' ? 29 : 0}; step < 30; step++) history.pushState({ step }, "")`
      const body = `<h1>政策</h1><script>${script}</script>`
      await page.route('**/privacy_policy.html', (route) =>
        route.fulfill({ contentType: 'text/html; charset=utf-8', body }),
      )
      await page.goto('about:blank')
      await page.goto(company.url)
      await tap(page, '去注册')
      const policy = page.frameLocator('iframe').getByText('政策')
      const leave = [() => pressBack(page), () => tap(page, '关闭')]
      for (const close of leave) {
        await tap(page, '《隐私政策》')
        await expect(policy).toBeVisible()
        await expect.poll(() => page.evaluate(() => history.state.length)).toBeGreaterThan(2) // the app is on top again
        await close()
        await expect(policy).toBeHidden()
        await expect(page.getByRole('button', { name: '注册', exact: true })).toBeVisible()
        await expect.poll(() => historyDepth(page)).toBe(0)
      }
      await pressBack(page)
      await expect(page).toHaveURL('about:blank')
    })
  })
}

test('a dialog that cannot be drawn takes nothing with it', async ({ page }) => {
  await page.getByLabel('备注').fill('门口')
  await tap(page, '坏掉')
  await tap(page, '打开')
  await level(page, 1)
  await pressBack(page)
  await expect(page.getByLabel('备注')).toHaveValue('门口')
})

test('a page that cannot be drawn can be tried again and left', async ({ page }) => {
  await tap(page, '打开')
  await level(page, 1)
  await page.getByRole('textbox', { name: '备注' }).fill('坏')
  await tap(page, '没有加载到内容，点击重试')
  await expect(page.getByText('没有加载到内容，点击重试')).toBeVisible()
  await tap(page, '返回')
  await level(page, 0)
})
