import { createServer, get } from 'node:http'
import type { AddressInfo } from 'node:net'
import { expect } from '@playwright/test'
import { ask, sentTo, test } from './app'
import { errors, keepErrors, openEveryScreen } from './every_screen'
import { hasWebKit, openWebKit } from './webkit'

test('in WebKit an order is sold, the back key asks before it leaves, and every screen opens', async ({ company }) => {
  test.skip(!hasWebKit, 'the packages webkit2gtk-driver and xvfb are missing')
  test.setTimeout(180_000)
  const [customer] = (await ask(company, 'demo', 'v1/customer/signing', {})).lists
  const webkit = await openWebKit()
  const { goTo, run, see, tap, type } = webkit
  try {
    await goTo(company.url)
    await run(keepErrors)
    await type('用户名', 'demo')
    await type('密码', 'velmoro')
    await tap('提交')
    for (const tab of ['待办', '数据', '我的', '工作台', 'CRM']) await tap(tab)
    expect(await run(zoomedByQuickTaps)).toBe(0)

    await tap('销售订单')
    await tap('新增销售单')
    await tap('选择客户')
    await tap(`选择${customer.name}`)
    await tap('选择')
    await tap('选择产品')
    await type('产品查询', `漏水${enter}`)
    await tap('漏水传感器 S3')
    await tap('下一步')
    await tap('完成')
    await tap('交付日期')
    for (const title of ['选择日期', '选择时间']) {
      await see(title)
      await tap('确认')
    }
    for (const name of ['是否含税', '含税', '结款方式', '预付全款', '提交']) await tap(name)
    await expect.poll(() => sentTo(company, 'v1/sales/store')).toMatchObject([{ customerId: String(customer.id) }])

    await expect.poll(() => run(depths)).toEqual([2, 2])
    await webkit.pressBack()
    await expect.poll(() => run(depths)).toEqual([1, 1])
    await webkit.pressBack()
    await see('再按一次退出APP')
    expect(await run(errors)).toEqual([])

    await goTo(`${company.url}/gallery.html?show=toolkit/screen`)
    await see('修改密码')
    await openEveryScreen(run)
  } finally {
    await webkit.close()
  }
})

test('in WebKit the app starts though the line broke while its code came', async ({ company }) => {
  test.skip(!hasWebKit, 'the packages webkit2gtk-driver and xvfb are missing')
  test.setTimeout(90_000)
  let isBroken = true
  const line = createServer(({ url = '', socket }, response) => {
    const breakOff = () => void socket.destroy()
    if (isBroken && url.startsWith('/assets/')) return breakOff()
    get(company.url + url, (answer) => answer.pipe(response.writeHead(200, answer.headers))).on('error', breakOff)
  })
  await new Promise<void>((resolve) => line.listen(0, '127.0.0.1', resolve))
  const webkit = await openWebKit()
  try {
    await webkit.goTo(`http://127.0.0.1:${(line.address() as AddressInfo).port}`)
    isBroken = false
    await webkit.run(() => document.querySelector<HTMLElement>('#root > a')!.click())
    await webkit.see('用户名')
  } finally {
    await webkit.close()
    line.close()
  }
})

const enter = '\uE007'

// These run in the page.

const zoomedByQuickTaps = () =>
  [...document.querySelectorAll('*')].filter((each) => getComputedStyle(each).touchAction === 'auto').length

/** How many screens are open, and how deep the history is: it follows a moment later, and no person is as quick. */
const depths = () => [document.querySelectorAll('[data-covered]').length, history.state.at(-1).depth]
