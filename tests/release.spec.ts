import { expect, type Page } from '@playwright/test'
import { button, choose, leaveForm, openMenu, openSignedIn, openTab, pressBack, sentTo, test } from './app'

/** From now on the server has another release: its page names another script, which does the same. */
async function release(page: Page, url: string) {
  const html = await (await fetch(url)).text()
  const [, script] = html.match(/src="([^"]+\.js)"/)!
  await page.route(`${url}/`, (route) =>
    route.fulfill({ contentType: 'text/html', body: html.replace(script, '/new.js') }),
  )
  await page.route(`${url}/new.js`, (route) =>
    route.fulfill({ contentType: 'text/javascript', body: `import '${script}'` }),
  )
}
const isNew = (page: Page) => page.locator('script[src="/new.js"]').waitFor({ state: 'attached' })

/**
 * Keeps pieces of the app away until the function is called that this gives. As in browsers up to Chromium 153, a module
 * that failed once never comes again.
 */
async function cutOff(page: Page, pieces: string) {
  let isCut = true
  const lost = new Set<string>()
  await page.route(`**/assets/${pieces}`, (route, request) => {
    const isModule = request.resourceType() === 'script'
    if (isCut && isModule) lost.add(request.url())
    return isCut || (isModule && lost.has(request.url())) ? route.abort() : route.continue()
  })
  return () => {
    isCut = false
  }
}

/** A hotel's network answers so in place of the server. */
const signInOfNetwork = { contentType: 'text/html', body: '<h1>请登录无线网络</h1>' }
const broken = { contentType: 'text/javascript', body: 'broken()' }

test('the app starts as soon as the line allows, and never without its looks', async ({ page, company }) => {
  for (const pieces of ['start-*.css', 'start-*.js']) {
    const letCome = await cutOff(page, pieces)
    const hasFailed = page.waitForEvent('requestfailed')
    await page.goto(company.url)
    await hasFailed
    letCome()
    await expect(button(page, '提交')).toHaveCSS('background-color', 'rgb(46, 111, 229)')
  }
})

test('a start whose code hangs in a dead connection asks for it again', async ({ page, company }) => {
  await page.clock.install()
  await page.route('**/assets/start-*.js', () => {}, { times: 1 })
  await page.goto(company.url)
  await page.clock.fastForward('02:00')
  await expect(button(page, '提交')).toBeVisible()
})

test('a start whose code is gone takes up the newer release, on a weak line, too', async ({ page, company }) => {
  await page.clock.install()
  const letCome = await cutOff(page, 'start-*')
  await page.goto(company.url)
  await release(page, company.url)
  await page.route(`${company.url}/`, async (route, request) => {
    if (!request.isNavigationRequest()) await page.clock.fastForward(4000)
    await route.fallback()
  })
  await isNew(page)
  letCome()
  await expect(button(page, '提交')).toBeVisible()
})

for (const piece of ['index', 'start']) {
  test(`a start whose ${piece} script is broken stands still, and offers another one`, async ({ page, company }) => {
    await page.route(`**/assets/${piece}-*.js`, (route) => route.fulfill(broken))
    await page.goto(company.url)
    const offer = page.getByRole('link', { name: '没有加载到内容，点击重试' })
    await expect(offer).toBeHidden()
    await expect(async () => {
      await page.evaluate(() => {
        // Its script has run by then.
        if (document.readyState === 'complete') for (const wait of document.getAnimations()) wait.finish()
      })
      await expect(offer).toBeVisible({ timeout: 100 })
    }).toPass()
    await page.unrouteAll()
    await offer.tap()
    await expect(button(page, '提交')).toBeVisible()
  })
}

test('a start whose first screen is broken stands still until the user wants another one', async ({
  page,
  company,
}) => {
  await page.route('**/assets/dashboard-*.js', (route) => route.fulfill(broken))
  await openSignedIn(page, company)
  const question = page.getByRole('dialog', { name: '需要重新打开应用' })
  await expect(question).toBeVisible()
  await page.unrouteAll()
  await button(page, '确定').tap()
  await expect(button(page, 'CRM')).toBeVisible()
})

test('the sign-in of a hotel network is not taken for code', async ({ page, company }) => {
  await page.route('**/assets/start-*', (route) => route.fulfill(signInOfNetwork), { times: 2 })
  await page.goto(company.url)
  await expect(button(page, '提交')).toHaveCSS('background-color', 'rgb(46, 111, 229)')
})

test('a screen whose code did not come opens at the next tap', async ({ page, company }) => {
  const letCome = await cutOff(page, 'customer-*.js')
  await openSignedIn(page, company)
  await openMenu(page, '我的客户')
  await expect(page.getByText('请重试！')).toBeVisible()
  letCome()
  await button(page, '我的客户').last().tap()
  await expect(page.getByRole('heading', { name: '我的客户' })).toBeVisible()
})

test('an app that was left open over night starts anew with the next screen', async ({ page, company }) => {
  await openSignedIn(page, company)
  await button(page, 'CRM').tap()
  await release(page, company.url)
  await page.clock.setFixedTime(Date.now() + 9 * 60 * 60 * 1000)
  await button(page, '我的客户').last().tap()
  await isNew(page)
  await expect(button(page, 'CRM')).toBeVisible()
})

test('the back key calls a new start off and closes its screen; the next screen begins another', async ({
  page,
  company,
}) => {
  await openSignedIn(page, company)
  await button(page, 'CRM').tap()
  await release(page, company.url)
  let hangs = false
  await page.route(`${company.url}/`, (route, request) => {
    if (hangs || !request.isNavigationRequest()) return route.fallback()
    hangs = true
  })
  await page.clock.setFixedTime(Date.now() + 9 * 60 * 60 * 1000)
  await button(page, '我的客户').last().tap()
  await expect.poll(() => hangs && sentTo(company, 'v1/customer/client').length > 0).toBe(true)
  await pressBack(page)
  await expect(page.getByRole('heading', { name: '我的客户' })).toHaveCount(0)
  await button(page, '我的客户').last().tap()
  await isNew(page)
})

test('a new start asks first where something typed would be lost', async ({ page, company }) => {
  await page.route('**/assets/sale-*.js', (route) => route.fulfill({ status: 404 }))
  await openSignedIn(page, company)
  await openMenu(page, '我的合同')
  await button(page, '新建').tap()
  await page.getByLabel('合同名称').fill('年度维保')
  await release(page, company.url)

  for (const answer of ['稍后', '确定']) {
    await button(page, '选择客户').tap()
    await expect(page.getByRole('dialog', { name: '需要重新打开应用' })).toBeVisible()
    await expect(page.getByLabel('合同名称')).toHaveValue('年度维保')
    await button(page, answer).tap()
  }
  await isNew(page)
})

test('a new start waits for a save whose form was left', async ({ page, company }) => {
  await openSignedIn(page, company)
  await openTab(page, '待办')
  await page.getByRole('tab', { name: '日程安排' }).tap()
  company.hold('v1/office/schedule/scheduleList') // At first the save looks in vain for what was there before.
  await button(page, '新增').tap()
  await page.getByLabel('日程标题').fill('培训新同事')
  await page.getByLabel('详细内容').fill('二楼会议室')
  await choose(page, { 选择级别: '重要' })
  const answerLate = company.hold('v1/office/schedule/create')
  await button(page, '提交').tap()
  await leaveForm(page, '关闭', '正在提交')

  await release(page, company.url)
  await page.clock.setFixedTime(Date.now() + 9 * 60 * 60 * 1000)
  await openMenu(page, '我的客户')
  await expect(page.getByRole('heading', { name: '我的客户' })).toBeVisible()
  answerLate()
  await expect(page.getByText('新增成功')).toBeVisible()
  await button(page, '返回').tap()
  await button(page, '我的客户').last().tap()
  await isNew(page)
})

test.describe('on a phone that keeps the code', () => {
  test.use({ serviceWorkers: 'allow' })

  test('the app starts without a line', async ({ page, company }) => {
    await openSignedIn(page, company)
    await page.evaluate(() => navigator.serviceWorker.ready)
    await company.close()
    await page.reload()
    await expect(button(page, 'CRM')).toBeVisible()
    await company.restart()
    await openMenu(page, '我的客户')
    await expect(page.getByRole('heading', { name: '我的客户' })).toBeVisible()
  })

  test('the app starts where the phone cannot open what it keeps', async ({ page, company, context }) => {
    await openSignedIn(page, company)
    await page.evaluate(() => navigator.serviceWorker.ready)
    await context.serviceWorkers()[0].evaluate(() => {
      const fail = () => Promise.reject(new Error('Internal error'))
      Object.assign(CacheStorage.prototype, { open: fail, match: fail })
    })
    await page.reload()
    await expect(button(page, 'CRM')).toBeVisible()
  })

  test('a page that answers in place of the code is never kept', async ({ page, company, context }) => {
    await page.goto(`${company.url}/favicon.svg`)
    const keep = () =>
      page.evaluate(async () => {
        const { installing } = await navigator.serviceWorker.register('/worker.js')
        while (installing!.state === 'installing') await new Promise((next) => setTimeout(next, 20))
        return installing!.state
      })
    for (const piece of ['/', '/assets/kit-*.css']) {
      await context.route(company.url + piece, (route) => route.fulfill(signInOfNetwork), { times: 1 })
      expect(await keep()).toBe('redundant')
    }
    expect(await keep()).not.toBe('redundant')
  })
})
