/*
 * Builds sample contracts with their payments, invoices and notes, and also the product lines that
 * orders use. sampleContracts draws a shuffled list of buyers, pairs it with signing days and has
 * buildContract make one contract per pair; its inner functions then append to arrays they share.
 * Money runs from the lines to the contract's amount, from there to payments, and from a payment
 * to its invoice. The draws come from one seeded generator, so adding or moving a call to it
 * changes what is drawn afterwards.
 */
import dayjs from 'dayjs'
import { cents, totalOf } from '../money'
import type { Contract, ContractRecord, Customer, Invoice, Payment, Product, ProductLine } from '../records'
import { contractStates } from '../states'
import { dayOf, daysSince, timeText } from '../time'
import { bestBuyer } from './customers'
import { numbered } from './numbered'
import { type Random, randomFrom } from './random'

const works = ['门禁改造', '智能照明', '监控升级', '楼宇传感', '年度设备采购', '酒店门锁更换']
const preparations = ['已与客户确认安装时间。', '现场勘测完成，设备清单不变。', '客户询问付款方式，已电话说明。']
const progress = [
  '首批设备到货，客户已签收。',
  '催收第二期款项，客户答应本周付款。',
  '现场验收通过。',
  '现场验收发现两处问题：\n1. 三号门读卡器偶尔无响应，已更换；\n2. 监控室缺一份接线图，明天补交。\n其余全部通过。',
]

/** Contracts of the signed customers in every state, with what was paid, invoiced and noted. */
export function sampleContracts(now: number, customers: readonly Customer[], products: readonly Product[]) {
  const random = randomFrom(37)
  const contracts: Contract[] = []
  const payments: Payment[] = []
  const invoices: Invoice[] = []
  const contractRecords: ContractRecord[] = []

  const signed = customers.filter(({ status }) => status === 'signed')
  const best = bestBuyer(customers)
  // The best buyer is recognised by object identity, so it has to be the same object in both
  // lookups. Its fixed 24 takes no draw.
  const countOf = (customer: Customer) => (customer === best ? 24 : random.int(1, 3))
  const buyers = random.shuffled(signed.flatMap((customer) => Array<Customer>(countOf(customer)).fill(customer)))
  // Half of them signed in the last four weeks, some today: the rankings always have something to show.
  const days = buyers
    .map((_, index) => (index < 3 ? 0 : random.chance(0.5) ? random.int(1, 27) : random.int(28, 320)))
    .sort((a, b) => b - a)
  // buyers and days run in parallel. The days fall, so ids rise from the oldest signing day to the
  // newest, and the three zeros end up last.
  for (const [index, customer] of buyers.entries()) {
    const contract = buildContract(random, now, index + 1, customer, products, days[index])
    contracts.push(contract)
    const isRunning = contract.status === 'normal' || contract.status === 'closed'
    // The others begin in the coming weeks: so the trends of a month that has just begun have something to show.
    if (!isRunning) contract.begin = dayOf(timeText(dayjs(now).add(contract.id ** 2 % 31, 'day')))
    // buildContract gives 14 lines or 1 to 4, so 10 separates the two sizes.
    const isLarge = contract.lines.length > 10
    if (isRunning) addPayments(contract, isLarge)
    for (let notes = isLarge ? 24 : random.int(0, 3); notes > 0; notes--) addRecord(contract)
  }

  // The parts are shares of the amount. With an amount of 1000, a closed contract gets 300 and
  // 700, a large normal one twelve times 50, and a small normal one nothing, 300, or 300 and 500.
  // Closed is tested first, so a large closed contract has two payments, not twelve.
  function addPayments(contract: Contract, isMonthly: boolean) {
    const isClosed = contract.status === 'closed'
    const months = Array<number>(12).fill(0.05)
    const parts = isClosed ? [0.3, 0.7] : isMonthly ? months : [0.3, 0.5].slice(0, random.int(0, 2))
    for (const part of parts) {
      const money = cents(contract.amount * part)
      const id = payments.length + 1
      const date = timeSince(contract, 10)
      payments.push({ id, contract: contract.id, money, kind: random.pick(['银行转账', '承兑汇票', '现金']), date })
      if (isMonthly || random.chance(0.6)) addInvoice(contract, money, date)
    }
  }

  function addInvoice(contract: Contract, money: number, date: string) {
    // The assertion holds because the buyers were taken from this same customers array.
    const { name, invoiceTitle } = customers.find(({ id }) => id === contract.customer)!
    // One draw settles status, date, courier and waybill together: a requested invoice leaves the
    // last three empty.
    const isDrawn = random.chance(0.7)
    invoices.push({
      id: invoices.length + 1,
      customer: contract.customer,
      contract: contract.id,
      money,
      status: isDrawn ? 'drawn' : 'requested',
      title: name,
      taxNumber: invoiceTitle?.taxNumber ?? '',
      type: invoiceTitle?.type ?? '企业增值税普通发票',
      form: invoiceTitle?.invoiceType ?? '电子发票',
      drawnDate: isDrawn ? dayOf(date) : '',
      express: isDrawn ? '顺丰速运' : '',
      waybill: isDrawn ? `SF${random.int(1_000_000_000, 9_999_999_999)}` : '',
    })
  }

  // Needs the final contract.begin, which is why the loop moves that date first. A note dated
  // before it gets a preparation text, any other a progress text; both days are dayOf strings
  // compared as text.
  function addRecord(contract: Contract) {
    const date = timeSince(contract, 40)
    contractRecords.push({
      id: contractRecords.length + 1,
      contract: contract.id,
      user: contract.allotTo,
      content: random.pick(dayOf(date) < contract.begin ? preparations : progress),
      date,
    })
  }

  /** Some time since it was signed, this many days ago at most. */
  function timeSince({ createdAt }: Contract, days: number) {
    // The cap is the contract's age: if daysSince gives 4, the draw is 0 to 4 even when days is
    // 40.
    return random.timeBefore(now, random.int(0, Math.min(days, daysSince(now, createdAt))))
  }

  // One a day is enough, however young the contract is.
  const daily = new Map(contractRecords.map((note) => [`${note.contract} ${dayOf(note.date)}`, note]))
  // The map kept the last note of a contract's day, which leaves gaps in the ids; numbered sorts
  // by date and counts from 1 again.
  return { contracts, payments, invoices, contractRecords: numbered([...daily.values()], ({ date }) => date) }
}

function buildContract(
  random: Random,
  now: number,
  id: number,
  customer: Customer,
  products: readonly Product[],
  signedDays: number,
): Contract {
  // Contracts signed 28 or more days ago skip the first three entries of contractStates, so the
  // order of that list matters here.
  const states = contractStates.slice(signedDays < 28 ? 0 : 3)
  const signedAt = random.timeBefore(now, signedDays)
  // Ids 3, 11, 19 and so on become the large contracts.
  const lines = buildLines(random, products, id, id % 8 === 3 ? 14 : random.int(1, 4))
  // The code joins the signing day and the padded id: 2024-05-06 and id 12 give 202405060012. As
  // signedDays is at most 320, the end lies at least 45 days ahead.
  return {
    id,
    code: `${dayOf(signedAt).replaceAll('-', '')}${String(id).padStart(4, '0')}`,
    name: `${customer.name.replace(/(股份)?有限公司|集团/, '')}${random.pick(works)}合同`,
    customer: customer.id,
    amount: totalOf(lines),
    signedBy: customer.owner,
    allotTo: customer.owner,
    signedDate: dayOf(signedAt),
    begin: dayOf(signedAt),
    end: dayOf(random.timeAfter(now, 365 - signedDays)),
    status: random.pick(states).value,
    createdAt: signedAt,
    lines,
    custom: {
      payment: String(random.int(1, 3)),
      installs: random.chance(0.6),
      services: ['1', '2', '3'].filter(() => random.chance(0.5)),
      acceptedOn: random.chance(0.5) ? '' : dayOf(random.timeAfter(now, 30)),
      terms: '质保两年，每季度巡检一次。\n设备故障时，四小时内到达现场。',
    },
    files: ['合同扫描件', '设备清单', '现场照片'].slice(0, random.int(0, 3)).map((name, index) => ({
      name: `${name}.svg`,
      oldname: `${name}.svg`,
      pathname: `/files/paper/${id * 10 + index}.svg`,
      extension: 'svg',
    })),
  }
}

/** Lines of a contract or an order, each with another product. */
export function buildLines(random: Random, products: readonly Product[], owner: number, length: number): ProductLine[] {
  // Steps of 7 around the catalogue give different products as long as its size is no multiple of
  // 7. With 29 products and a start at 27, the next index is 34 % 29 = 5. The catalogue must not
  // be empty.
  const first = random.int(0, products.length - 1)
  return Array.from({ length }, (_, index) => {
    const product = products[(first + index * 7) % products.length]
    // A product without specifications keeps its own price and gets 0 as the spec id.
    const spec = product.specs.length > 0 ? random.pick(product.specs) : undefined
    const price = spec?.price ?? product.price
    return { id: owner * 100 + index, product: product.id, spec: spec?.id ?? 0, amount: random.int(2, 40), price }
  })
}
