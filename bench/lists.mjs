import { openPhone } from './phone.mjs'

const lists = { customers: '我的客户', contracts: '我的合同', orders: '销售订单', products: '产品' }

/** How a thousand cards scroll in the big lists: the first ones, and on the way back from the end. */
export async function* measureLists(browser, { url }) {
  const phone = await openPhone(browser)
  const { page, slowDown, fling, longestTask } = phone
  await page.route('**/api/v1/**', answerWithThousand)
  await page.goto(url)
  await phone.signIn()
  for (const [name, menu] of Object.entries(lists)) {
    await slowDown(1)
    await phone.open(page.getByRole('button', { name: menu }).last(), '[class*=_scroller_] button')
    const times = []
    for (let run = 0; run < 3; run++) {
      await slowDown()
      times.push(await longestTask(() => fling(-500, 4)))
      await slowDown(1)
      await page.evaluate(scrollToEnd)
      await slowDown()
      times.push(await longestTask(() => fling(500, 4)))
    }
    yield [`longest task while ${name} scroll`, 'ms', 50, times]
    await slowDown(1)
    await page.waitForTimeout(1500) // A tap on a list that still glides only stops it.
    await phone.leave()
  }
  await page.unrouteAll({ behavior: 'ignoreErrors' })
  await phone.close()
}

/** The sample company has fewer: its rows come again under other identifiers. */
async function answerWithThousand(route) {
  const response = await route.fetch()
  const answer = await response.json()
  if (!answer.pagination || !answer.lists?.length) return route.fulfill({ response })
  const lists = Array.from({ length: 1000 }, (_, index) => ({
    ...answer.lists[index % answer.lists.length],
    id: index + 1,
  }))
  return route.fulfill({ response, json: { ...answer, pagination: { page: 0, pageSize: 1000, total: 1000 }, lists } })
}

async function scrollToEnd() {
  const list = document.querySelector('[data-covered=false] [class*=_scroller_]')
  for (let last = -1; last !== list.scrollTop; await new Promise((next) => setTimeout(next, 60))) {
    last = list.scrollTop
    list.scrollTop += 2500
  }
}
