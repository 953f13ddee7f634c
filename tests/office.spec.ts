import { expect, type Page } from '@playwright/test'
import type { DemoServer } from '../demo/main'
import {
  answer,
  ask,
  button,
  choose,
  chooseCustomer,
  chooseNow,
  goTo,
  openMenu,
  openSignedIn,
  openTab,
  pressBack,
  searchFor,
  sentTo,
  showScreen,
  test,
} from './app'

async function plan(page: Page, matter: string, destination: string) {
  await page.getByLabel('事由').fill(matter)
  await page.getByLabel('目的地').fill(destination)
  await chooseNow(page, '开始时间')
  await chooseNow(page, '结束时间')
  await page.getByLabel('详细内容').fill('带上新款门锁')
  await button(page, '提交').tap()
}

/** Taps the button that checks in, once the phone knows where it is; gives the metres that the server was told. */
async function checkIn(page: Page, company: DemoServer) {
  await expect(button(page, '打卡')).toHaveAttribute('aria-busy', 'false')
  const told = () => sentTo(company, 'v1/office/trip/clockIn')
  const count = told().length
  await button(page, '打卡').tap()
  await expect.poll(() => told().length).toBe(count + 1)
  return Number(told().at(-1)!.distance)
}

const street = '杭州市上城区庆春路'

test('a visit: planned, checked in at the door and not before, with the neighbours on a map', async ({
  page,
  company,
}) => {
  test.slow()
  await goTo(page, company, '杭州市西湖区文三路')
  await openSignedIn(page, company)
  await openTab(page, '待办')
  await button(page, '新增').tap()
  await button(page, '提交').tap()
  await expect(page.getByText('请选择客户', { exact: true })).toBeVisible()
  const name = await chooseCustomer(page)
  await plan(page, '看样品', '绍兴市越城区胜利西路')

  await page.getByRole('button', { name: '看样品' }).tap()
  const [{ begin, start, customer_id }] = sentTo(company, 'v1/office/trip/store')
  expect(begin).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:00.000$/)
  expect(start).toBe(begin)
  expect(await checkIn(page, company)).toBeCloseTo(53_000, -4)
  await button(page, '取消').tap()
  await button(page, '编辑').tap()
  await page.getByLabel('目的地').fill(street)
  await button(page, '提交').tap()
  await expect(page.getByRole('definition').filter({ hasText: street })).toBeVisible()
  const [day, time] = String(begin).split(' ')
  expect(sentTo(company, 'v1/office/trip/update')).toMatchObject([{ begin: day, start: time, customer_id }])
  expect(await checkIn(page, company)).toBeCloseTo(4600, -3)
  await expect(page.getByText('您距离目的地还有4.6公里')).toBeVisible()
  await button(page, '取消').tap()
  await goTo(page, company, street)
  expect(await checkIn(page, company)).toBeLessThan(5)
  await expect(page.getByText('打卡成功')).toBeVisible()

  await button(page, '查看附近客户').tap()
  const neighbour = page.getByRole('button', { name: street }).last()
  const [neighbourName] = (await neighbour.getAttribute('aria-label'))!.split('，')
  await neighbour.tap()
  await expect(page.getByRole('listitem').filter({ hasText: neighbourName })).toBeVisible()
  await button(page, '关闭').tap()
  await button(page, '关闭').tap()

  await openMenu(page, '签约客户')
  await button(page, '搜索').tap()
  await searchFor(page, name)
  await page.getByRole('article').getByRole('button', { name }).first().tap()
  await page.getByRole('tab', { name: '拜访' }).tap()
  await expect(page.getByText('事由:看样品')).toBeVisible()
  await button(page, '操作').tap()
  await button(page, '拜访').tap()
  company.behave('v1/office/trip/store', { loseAnswer: true, times: 1 })
  await plan(page, '签合同', street)
  await button(page, '取消').tap()
  await button(page, '提交').tap()
  await expect(page.getByText('事由:签合同')).toHaveCount(1)
})

test('without a position the button says so, and works once the phone may tell', async ({ page, company }) => {
  const { lists } = await ask(company, 'demo', 'v1/office/trip/getEgress', { pageSize: '200' })
  const trip = lists.find(({ to }: { to: string }) => !to)
  await page.context().grantPermissions([], { origin: company.url })
  await showScreen(page, company, `tripDetailed&id=${trip.id}`)
  await button(page, '打卡').tap()
  await expect(page.getByText('GPS未获取到定位,打卡失败!')).toBeVisible()
  await goTo(page, company, trip.from)
  expect(await checkIn(page, company)).toBeLessThan(5)
  await expect(button(page, '查看附近客户')).toBeVisible()
})

test('a check-in waits for a slow phone and a slow server, and needs no new position indoors for a while', async ({
  page,
  company,
}) => {
  await page.clock.install()
  const { lists } = await ask(company, 'demo', 'v1/office/trip/getEgress', { pageSize: '200' })
  const trip = lists.find(({ to }: { to: string }) => !to)
  await goTo(page, company, trip.from)
  await page.addInitScript(() => {
    const { getCurrentPosition } = Geolocation.prototype
    const asked: Parameters<typeof getCurrentPosition>[] = []
    Geolocation.prototype.getCurrentPosition = (...request) => void asked.push(request)
    const answer = (isFound: boolean) => {
      for (const request of asked.splice(0)) {
        if (isFound) getCurrentPosition.apply(navigator.geolocation, request)
        else request[1]?.({ code: 3, PERMISSION_DENIED: 1 } as GeolocationPositionError)
      }
    }
    Object.assign(window, { asked, answer })
  })
  const phone = { asked: [] as unknown[], answer: (_: boolean) => {} }
  const isAsked = (times: number) =>
    expect.poll(() => page.evaluate(() => (window as unknown as typeof phone).asked.length)).toBe(times)
  const answer = (isFound: boolean) =>
    page.evaluate((found) => (window as unknown as typeof phone).answer(found), isFound)

  await showScreen(page, company, `tripDetailed&id=${trip.id}`)
  await expect(button(page, '打卡')).toHaveAttribute('aria-busy', 'true')
  await button(page, '打卡').tap()
  await isAsked(2)
  await answer(false)
  await expect(page.getByText('GPS无法获取到地址,请打开GPS定位！')).toBeVisible()

  company.behave('v1/office/trip/clockIn', { refuse: '请稍后再试', times: 1 })
  await button(page, '打卡').tap()
  await isAsked(1)
  await answer(true)
  await button(page, '取消').tap()
  const answerLate = company.hold('v1/office/trip/clockIn', { times: 1 })
  await button(page, '打卡').tap()
  await isAsked(1)
  await answer(false)
  await expect.poll(() => sentTo(company, 'v1/office/trip/clockIn')).toHaveLength(2)
  const [first, second] = sentTo(company, 'v1/office/trip/clockIn')
  expect(second).toMatchObject({ to: first.to, distance: first.distance })
  await page.clock.fastForward(16_000)
  await expect(page.getByText('请重试！')).toBeVisible()
  answerLate()
  await expect(page.getByText('打卡成功')).toBeVisible()
  await button(page, '取消').tap()

  await page.clock.fastForward('10:00')
  await button(page, '打卡').tap()
  await isAsked(1)
  await answer(false)
  await expect(page.getByText('GPS无法获取到地址,请打开GPS定位！')).toBeVisible()
})

test('four lists keep their places, also behind other screens; a message is read to its end', async ({
  page,
  company,
}) => {
  const content = `${'请各位同事注意查收以下通知。'.repeat(60)}到此为止。`
  const answer = (readed: string) => {
    const message = { id: 5, content, created_at: '2026-12-31 09:00', readed }
    return JSON.stringify({ pagination: { page: 0, pageSize: 10, total: 1 }, lists: [message] })
  }
  await openSignedIn(page, company)
  await openTab(page, '待办')
  const far = page.getByRole('tabpanel', { name: '待办' }).getByRole('button', { name: '外出' }).nth(7)
  await far.scrollIntoViewIfNeeded()
  await expect(far).toBeInViewport({ ratio: 1 })

  company.behave('v1/system/message', { raw: answer('未阅'), times: 1 })
  await page.getByRole('tab', { name: '消息' }).tap()
  company.behave('v1/system/message/reading', { raw: '{"status":"success"}', times: 1 })
  company.behave('v1/system/message', { raw: answer('已阅'), times: 1 })
  await page.getByText('未阅').tap()
  const end = page.getByRole('dialog').getByText('到此为止')
  expect((await end.boundingBox())!.height).toBeGreaterThan(500)
  await end.hover()
  await page.mouse.wheel(0, 1000)
  await expect.poll(() => end.evaluate((text) => text.scrollTop)).toBeGreaterThan(50)
  await pressBack(page)
  await expect(page.getByText('已阅')).toBeVisible()
  const askedForVisits = () =>
    sentTo(company, 'v1/office/trip/getEgress').filter((fields) => fields.page === '1').length
  expect(askedForVisits()).toBe(1) // A list out of sight waits until it is seen.

  const bulletins = page.getByRole('tabpanel', { name: '公告' })
  company.behave('v1/office/bulletin', { status: 500, times: 1 })
  await page.getByRole('tab', { name: '公告' }).tap()
  await expect(bulletins.getByText('加载失败')).toBeVisible()
  await page.getByRole('tab', { name: '消息' }).tap()
  await page.getByRole('tab', { name: '公告' }).tap()
  await expect(bulletins.getByRole('button').nth(3)).toBeVisible()
  await page.getByRole('tab', { name: '消息' }).tap()

  await openTab(page, '我的')
  await openTab(page, '待办')
  await expect(page.getByText('已阅')).toBeVisible()
  await page.getByRole('tab', { name: '待办' }).tap()
  await expect(far).toBeInViewport({ ratio: 1 })
  await expect.poll(askedForVisits).toBe(2)
})

test('a bulletin may be a page elsewhere, which can then ask its own server', async ({ page, company }) => {
  const body = '<p></p><script>fetch("/text").then((it) => it.text()).then((it) => document.body.append(it))</script>'
  await page.route('http://www.example.com/*', (route) => route.fulfill({ contentType: 'text/html', body }))
  await page.route('http://www.example.com/text', (route) => route.fulfill({ body: '2月1日至8日' }))
  const lists = [{ id: 1, title: '春节放假', showUrl: 'www.example.com/1.html' }]
  company.behave('v1/office/bulletin', { raw: JSON.stringify({ lists }) })
  await openSignedIn(page, company)
  await openTab(page, '待办')
  await page.getByRole('tab', { name: '公告' }).tap()
  await page.getByRole('button', { name: '春节放假' }).tap()
  await expect(page.frameLocator('iframe').getByText('2月1日至8日')).toBeVisible()
})

test('a schedule is entered and changed; what was not changed is not sent', async ({ page, company }) => {
  await openSignedIn(page, company)
  await openTab(page, '待办')
  await page.getByRole('tab', { name: '日程安排' }).tap()
  await button(page, '新增').tap()
  await page.getByLabel('日程标题').fill('培训新同事')
  await page.getByLabel('详细内容').fill('二楼会议室')
  await button(page, '提交').tap()
  await choose(page, { 选择级别: '重要' })
  company.behave('v1/office/schedule/create', { loseAnswer: true, times: 1 })
  await button(page, '提交').tap()
  await answer(page, '取消').tap()
  await button(page, '提交').tap()

  await page.getByRole('button', { name: '培训新同事' }).tap()
  await button(page, '编辑').tap()
  await button(page, '提交').tap()
  await expect(page.getByText('请修改日程内容后再提交！')).toBeVisible()
  await page.getByLabel('日程标题').fill('培训全体同事')
  await button(page, '提交').tap()
  await expect(page.getByRole('definition').filter({ hasText: '培训全体同事' })).toBeVisible()
  expect(sentTo(company, 'v1/office/schedule/update')).toMatchObject([
    { level: '2', status: 'open', detailed: '二楼会议室' },
  ])
  await button(page, '关闭').tap()
  await expect(page.getByRole('button', { name: '培训全体同事' })).toBeVisible()
  expect(sentTo(company, 'v1/office/schedule/create')).toHaveLength(1)
})
