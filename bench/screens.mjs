/*
 * Walks through the ten screens, round after round on one phone, and times how soon each stands.
 * The page is never reloaded, so memory that closed screens keep adds up and can be measured. The
 * results are yielded only after the last round.
 */
import { openPhone } from './phone.mjs'

const card = (page) => page.getByRole('article').getByRole('button').first()
const tabs = '[role=tablist]'

/** The ten screens used most, each with the taps that lead there, and a part that shows that its record has come. */
const screens = {
  'my customers': ['我的客户'],
  'a customer': ['我的客户', card],
  'a follow-up': ['我的客户', card, '跟进'],
  'a visit': ['我的客户', card, '操作', '拜访'],
  'my contracts': ['我的合同'],
  'a contract': ['我的合同', /^NO/],
  'a new contract': ['我的合同', '新建'],
  'sales orders': ['销售订单'],
  'a new order': ['销售订单', '新增销售单'],
  products: ['产品'],
}
const parts = { 'a customer': tabs, 'a contract': tabs }

export async function* measureScreens(browser, { url }) {
  const phone = await openPhone(browser)
  const { page, open, leave, memory } = phone
  await page.goto(url)
  await phone.signIn()
  await page.evaluate(() => navigator.serviceWorker.ready) // All code has been fetched ahead.

  const frames = Object.fromEntries(Object.keys(screens).map((name) => [name, []]))
  const records = { 'a customer': [], 'a contract': [] }
  let before = 0
  let opened = 0
  while (opened < 200) {
    for (const [name, taps] of Object.entries(screens)) {
      for (const [place, tap] of taps.entries()) {
        const isLast = place === taps.length - 1
        const button = typeof tap === 'function' ? tap(page) : page.getByRole('button', { name: tap }).last()
        const [frame, record] = await open(button, isLast ? parts[name] : undefined)
        if (isLast) frames[name].push(frame)
        // Only a screen named in `parts` gives a second time, for its record.
        if (record) records[name].push(record)
        opened++
      }
      // Goes back until one screen is left, from which the next path starts.
      while ((await leave()) > 1);
    }
    // A round opens 19 screens, so this last runs after the fifth, at 95. The walk ends at 209,
    // and the growth covers the 114 between.
    if (opened < 110) before = await memory() // By then all code has run.
  }
  const growth = (await memory()) - before
  for (const [name, times] of Object.entries(frames)) yield [`frame of ${name}`, 'ms', 150, times]
  for (const [name, times] of Object.entries(records)) yield [`record of ${name}`, 'ms', 300, times]
  await phone.close()
  yield ['memory gained by the last hundred screens', 'MB', 1, [growth]]
}
