/*
 * Builds sample orders and derives deliveries and purchases from their lines. The status of an
 * order decides how much of each line was shipped, a separate draw how much is requested for
 * purchase. addDelivery and addPurchases then read these two amounts, so the lines must be
 * complete before either runs. The seed is separate from that of the contracts, and the draws
 * depend on their order.
 */
import type { Customer, Delivery, Order, OrderLine, Product, Purchase } from '../records'
import { orderStates, settlementTerms, taxTerms } from '../states'
import { dayOf } from '../time'
import { buildLines } from './contracts'
import { bestBuyer } from './customers'
import { randomFrom } from './random'

/** Orders of the signed customers, with what was sent and what has to be bought for them. */
export function sampleOrders(now: number, customers: readonly Customer[], products: readonly Product[]) {
  const random = randomFrom(53)
  const orders: Order[] = []
  const deliveries: Delivery[] = []
  const purchases: Purchase[] = []

  const signed = customers.filter(({ status }) => status === 'signed')
  const best = bestBuyer(customers)
  // A signed customer may draw 0 and have no order at all, except the best buyer.
  const countOf = (customer: Customer) => (customer === best ? 24 : random.int(0, 4))
  const buyers = random.shuffled(signed.flatMap((customer) => Array<Customer>(countOf(customer)).fill(customer)))
  // Sorted from old to new, so that order ids rise with the day of creation.
  const days = buyers.map(() => random.int(0, 60)).sort((a, b) => b - a)
  for (const [index, customer] of buyers.entries()) {
    const id = index + 1
    const createdAt = random.timeBefore(now, days[index])
    // Ids 4, 13, 22 and so on get 14 lines and are always partial.
    const isLarge = id % 9 === 4
    const status = isLarge ? 'partial' : random.pick(orderStates).value
    const lines = buildLines(random, products, id, isLarge ? 14 : random.int(1, 4)).map((line): OrderLine => {
      // Half is rounded down for what was shipped and up for what is requested: an amount of 7
      // gives 3 and 4. Amounts start at 2, so a partial line has at least one piece shipped.
      const shipped = status === 'pending' ? 0 : status === 'partial' ? Math.floor(line.amount / 2) : line.amount
      return { ...line, shipped, requested: isLarge || random.chance(0.3) ? Math.ceil(line.amount / 2) : 0 }
    })
    // The creation day is subtracted again, which puts the finish 3 to 30 days after it: 40 days
    // ago with a draw of 10 is 30 days ago.
    orders.push({
      id,
      orderNo: `SO${dayOf(createdAt).replaceAll('-', '')}${String(id).padStart(3, '0')}`,
      customer: customer.id,
      createdBy: customer.owner,
      createdAt,
      finishedDate: random.timeAfter(now, random.int(3, 30) - days[index]),
      taxed: random.pick(taxTerms).value,
      settlement: random.pick(settlementTerms).value,
      status,
      custom: {
        shipping: String(random.int(1, 3)),
        address: customer.place.address,
        packing: ['1', '2', '3'].filter(() => random.chance(0.5)),
        installOn: random.chance(0.5) ? '' : dayOf(random.timeAfter(now, 30)),
        drawing: `https://www.example.com/drawing/${id}.pdf`,
        remark: '送货前请电话联系。\n卸货口在园区西侧，限高3.2米。',
        manual: '<p>安装说明</p>',
      },
      lines,
    })
    // What is large is sent line by line.
    for (const part of isLarge ? lines.map((line) => [line]) : [lines]) addDelivery(id, part)
    addPurchases(id, customer.owner, lines)
  }

  // Copies the lines with the shipped number as their amount, leaving the order's own lines as
  // they are. A pending order has nothing shipped and returns early, without using up an id or a
  // draw.
  function addDelivery(order: number, lines: readonly OrderLine[]) {
    const sent = lines.filter(({ shipped }) => shipped > 0).map((line) => ({ ...line, amount: line.shipped }))
    if (sent.length === 0) return
    const waybill = `SF${random.int(1_000_000_000, 9_999_999_999)}`
    deliveries.push({
      id: deliveries.length + 1,
      order,
      address: '文三路1号',
      express: '顺丰速运',
      waybill,
      lines: sent,
    })
  }

  // Makes one purchase per requested line, for the requested amount rather than the ordered one,
  // with the customer's owner as buyer.
  function addPurchases(order: number, buyer: number, lines: readonly OrderLine[]) {
    for (const line of lines.filter(({ requested }) => requested > 0)) {
      const status = random.chance(0.5) ? 'bought' : 'requested'
      purchases.push({ id: purchases.length + 1, order, line: { ...line, amount: line.requested }, buyer, status })
    }
  }

  return { orders, deliveries, purchases }
}
