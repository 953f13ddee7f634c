/*
 * Builds sample customers with their contacts and follow-ups. sampleCustomers calls add group by
 * group: the first seller's, the colleagues', the signed ones and the pool. Each call takes the
 * next id, builds the customer and, unless it is blank, gives it contacts and then follow-ups that
 * refer to them. Ids decide which customers are blank or have long lists, so the order and size of
 * the groups shape the result.
 */
import type { CustomValues } from '../custom'
import type { Contact, Customer, FollowUp, InvoiceTitle } from '../records'
import { customerStates, signedStates } from '../states'
import { daysSince, timeText } from '../time'
import { numbered } from './numbered'
import { type Random, randomFrom } from './random'
import { companyName, mobileOf, nowhere, personName, placeOf } from './words'

const signedCount = 40
const poolCount = 60
/** Those who sell; each colleague of `demo` has a few customers too. */
export const sellers = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]
const colleagueCount = 12

/**
 * Keeps the order of customerStates, which buildCustomer relies on to favour the earlier ones.
 */
const openStates = customerStates.map(({ value }) => value).filter((value) => value !== 'signed')
const comments = [
  '电话沟通了需求，客户希望先看样品。',
  '上门拜访，演示了门禁和监控方案，反馈不错。',
  '发送了报价单，客户需要内部讨论后答复。',
  '客户对安装周期有疑问，已安排工程师解答。',
  '约好下周与采购负责人见面。',
  '回访设备使用情况，运行稳定，有增购意向。',
  '客户预算下个月批复，届时再联系。',
  '价格还有分歧，申请折扣后再报一次。',
  '今天上门拜访，主要谈了三件事：\n1. 二期门禁改造的范围，一共12个出入口；\n2. 旧设备可以折价回收；\n3. 付款分两期，验收后付清。\n客户希望月底前拿到正式方案。',
]

/** The first signed customer buys more than anybody else: each of its lists has several pages. */
export const bestBuyer = (customers: readonly Customer[]) => customers.find(({ status }) => status === 'signed')!

/** Of some customers nothing is known but the name. */
const isBlank = (id: number) => id % 24 === 15

/** Customers with their contacts and what was done about them. */
export function sampleCustomers(now: number, ownCount: number) {
  const random = randomFrom(11)
  const customers: Customer[] = []
  const contacts: Contact[] = []
  const followUps: FollowUp[] = []
  const daysAgo = (days: number) => random.timeBefore(now, days)

  // The customer is pushed before bestBuyer looks for it, otherwise the first signed one would not
  // be found. While nobody has signed, bestBuyer yields undefined and the comparison is simply
  // false.
  function add(owner: number, isSigned: boolean) {
    const customer = buildCustomer(random, now, customers.length + 1, owner, isSigned)
    customers.push(customer)
    // A blank customer stays in the list but gets no contacts and no follow-ups.
    if (isBlank(customer.id)) return
    const isBest = customer === bestBuyer(customers)
    // It stands first in its list.
    if (isBest) customer.assignedAt = customer.contactedAt = timeText(now)
    const people = Array.from({ length: isBest ? 40 : random.int(1, 3) }, () => addContact(customer))
    // Comes after contactedAt is settled, because the newest follow-up copies that time. At least
    // one contact exists by now, so there is somebody to pick.
    addFollowUps(customer, people, isBest || customer.id % 30 === 2 ? 24 : random.int(1, 4))
  }

  function addContact(customer: Customer) {
    const id = contacts.length + 1
    const custom = {
      position: random.pick(['总经理', '采购经理', '行政主管', '工程部主任']),
      gender: random.pick(['1', '2']),
    }
    // The mobile number is derived from the id, so no two contacts share one: id 12 gives
    // 16410000012.
    const contact = { id, customer: customer.id, realname: personName(random), mobile: mobileOf(id), custom }
    contacts.push(contact)
    return contact
  }

  // Counts down to the newest entry, which takes contactedAt itself so that the customer and its
  // history agree. Earlier ones lie further back, but not before the customer's creation day: with
  // lastDays 4, allDays 60 and a draw of 15, left 3 gives 34 days ago, while left 5 would give 64
  // and is capped at 60.
  function addFollowUps(customer: Customer, people: readonly Contact[], count: number) {
    const [lastDays, allDays] = [customer.contactedAt, customer.createdAt].map((time) => daysSince(now, time))
    for (let left = count; left > 0; left--) {
      // Pool customers have owner 0, which is falsy, so a random seller is entered instead.
      followUps.push({
        id: followUps.length + 1,
        customer: customer.id,
        user: customer.owner || random.pick(sellers),
        contact: random.pick(people).id,
        status: customer.status,
        comment: random.pick(comments),
        date: left === 1 ? customer.contactedAt : daysAgo(Math.min(lastDays + (left - 1) * random.int(3, 15), allDays)),
      })
    }
  }

  for (let count = 0; count < ownCount; count++) add(1, false)
  for (const seller of sellers.slice(1)) for (let count = 0; count < colleagueCount; count++) add(seller, false)
  // Every fourth signed customer goes to seller 1, the rest by the last digit of count: 5 goes to
  // seller 6, 8 to seller 1. Count 0 makes the best buyer a customer of seller 1.
  for (let count = 0; count < signedCount; count++) add(sellers[count % 4 ? count % sellers.length : 0], true)
  for (let count = 0; count < poolCount; count++) add(0, false)
  // Each follow-up draws its own distance, so they are not created in order of time; numbered puts
  // them right.
  return { customers, contacts, followUps: numbered(followUps, ({ date }) => date) }
}

function buildCustomer(random: Random, now: number, id: number, owner: number, isSigned: boolean): Customer {
  // Most were spoken to lately; every twentieth is about to fall back into the pool.
  const contacted = id % 20 === 0 ? random.int(27, 29) : Math.min(random.int(0, 29), random.int(0, 29))
  // Days are added from contact to assignment to creation, so these never run backwards: contacted
  // 5 days ago, assigned 45, created 145.
  const assigned = contacted + (random.chance(0.2) ? 0 : random.int(0, 150))
  const place = placeOf(random)
  const name = companyName(id, place)
  // The slice of random length favours the first open states, since these are in more of the
  // slices. A blank customer still has a name built from its drawn place, but the place itself is
  // replaced by nowhere.
  return {
    id,
    name,
    status: isSigned ? 'signed' : random.pick(openStates.slice(0, random.int(1, openStates.length))),
    signedStatus: isSigned ? random.pick(signedStates).value : '',
    owner,
    isKept: owner > 0 && !isSigned && random.chance(0.08),
    createdAt: random.timeBefore(now, assigned + (random.chance(0.5) ? 0 : random.int(1, 200))),
    assignedAt: random.timeBefore(now, assigned),
    contactedAt: random.timeBefore(now, contacted),
    place: isBlank(id) ? nowhere : place,
    custom: isBlank(id) ? {} : customOf(random, id),
    ...(isSigned && { invoiceTitle: invoiceTitleOf(random, name, place.address) }),
  }
}

/**
 * Month and day are put together digit by digit and stay valid, from 01 to 09 and from 10 to 19.
 * Without a remark the key is absent, because spreading false adds nothing.
 */
const customOf = (random: Random, id: number): CustomValues => ({
  source: String(random.int(1, 4)),
  industry: industryOf(random),
  scale: String(random.int(1, 3)),
  interests: ['1', '2', '3', '4'].filter(() => random.chance(0.4)),
  channels: ['1', '3'],
  branches: random.int(0, 12),
  visited: random.chance(0.3),
  foundedOn: random.chance(0.2) ? '' : `20${random.int(10, 22)}-0${random.int(1, 9)}-1${random.int(0, 9)}`,
  website: `https://www.example.com/customer/${id}`,
  email: `info${id}@example.com`,
  ...(random.chance(0.4) && { remark: '送货走北门，车辆需提前一天登记。\n周三上午是采购例会，不要打电话。' }),
})

/**
 * Phone numbers from 8000 up stay apart from those of the contacts while there are fewer than 8000
 * of them.
 */
const invoiceTitleOf = (random: Random, name: string, address: string): InvoiceTitle => ({
  invoiceTitle: name,
  taxNumber: `91330106MA${random.int(10_000_000, 99_999_999)}`,
  registedAddress: address,
  phone: mobileOf(random.int(8000, 9999)),
  bankName: random.pick(['中国工商银行', '中国建设银行', '招商银行', '杭州银行']),
  bankAccount: `6222${random.int(100_000_000_000, 999_999_999_999)}`,
  type: random.pick(['企业增值税普通发票', '企业增值税专用发票']),
  invoiceType: random.pick(['电子发票', '纸质发票']),
  email: `caiwu${random.int(100, 999)}@example.com`,
  receivingAddress: address,
  addressee: personName(random),
  receivingPhone: mobileOf(random.int(8000, 9999)),
})

/**
 * Returns the path from branch to sub-branch: 2 may give ['2', '203'].
 */
function industryOf(random: Random) {
  const branch = random.int(1, 3)
  return [String(branch), String(branch * 100 + random.int(1, 3))]
}
