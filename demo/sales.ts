import { showLine } from './contract'
import { formValues, readCustom, shownValues } from './custom'
import { showCustomer } from './customer'
import { type Fields, textOf } from './form'
import { answerList } from './lists'
import { money, totalOf } from './money'
import { type Call, type Operations, success } from './operation'
import type { Order, OrderLine, ProductLine } from './records'
import { Refusal } from './refusal'
import { isInCharge, mayDo, need, needCharge } from './rights'
import { orderStates, purchaseStates, statusKeys } from './states'
import { type Company, find, removeAll, userName } from './store'
import { dayOf, minuteOf, readTime, timeText } from './time'

/** A line as the app sends it back in a JSON text. */
type SentLine = Readonly<Record<string, string | number | null | undefined>>

export const salesOperations: Operations = {
  'v1/sales/sales': (call) => orderList(call, (order) => isInCharge(call.user, sellerOf(call.company, order))),
  'v1/porder/getOrderLists': (call) => orderList(call, ({ customer }) => customer === Number(call.fields.customer_id)),

  'v1/sales/getPorder/': (call) => {
    const { company, id } = call
    const order = find(company.orders, id)
    const { contractCount, orderCount, assignedDate, contactedDate, statusName } = showCustomer(
      company,
      find(company.customers, order.customer),
    )
    return {
      ...showOrder(call, order),
      ...{ contractCount, orderCount, assignedDate, contactedDate, statusName },
      customApp: formValues('sales', order.custom),
      custom: shownValues('sales', order.custom).map(({ label, value, text, control }) => ({
        field: label,
        value,
        transValue: text,
        control,
      })),
    }
  },

  'v1/sales/getPorderOrders/': ({ company, id, link }) => ({
    status: 'success',
    data: find(company.orders, id).lines.map((line) => {
      const { code, specCode, specPrice, ...shown } = showLine(company, link, line)
      return {
        ...shown,
        // Two specifications of one product are told apart by their codes.
        code: specCode || code,
        price: specPrice,
        ...(line.spec > 0 && { id: line.spec }),
        productId: line.product,
        ordersProductId: line.id,
      }
    }),
  }),

  'v1/sales/getOrdersProduct': ({ company, fields, link }) =>
    answerList(fields, find(company.orders, fields.orderID).lines, {
      show: (line) => showOrderLine(company, link, line),
    }),

  'v1/sales/getDeliverOrder': ({ company, fields, link }) => {
    const order = find(company.orders, fields.orderID)
    return answerList(
      fields,
      company.deliveries.filter((delivery) => delivery.order === order.id),
      {
        show: ({ id, address, express, waybill, lines }) => ({
          id,
          address,
          batchNo: `${order.orderNo.slice(2)}-${id}`,
          express,
          waybill,
          money: money(totalOf(lines)),
          children: lines.map((line) => showOrderLine(company, link, line)),
        }),
      },
    )
  },

  'v1/porder/getPurchaseDemand': ({ company, fields, link }) => {
    const order = find(company.orders, fields.objectID)
    return answerList(
      fields,
      company.purchases.filter((purchase) => purchase.order === order.id),
      {
        show: ({ id, line, status }) => {
          const { product, spec, showImage } = showOrderLine(company, link, line)
          const { statusName, statusColor } = statusKeys(purchaseStates, status)
          const { orderNo, finishedDate } = order
          return {
            id,
            name: product,
            amount: line.amount,
            spec,
            showImage,
            orderNo,
            finishedDate: dayOf(finishedDate),
            status: statusName,
            statusColor,
          }
        },
      },
    )
  },

  'v1/sales/store': ({ company, user, fields }) => {
    need(user, 'Create Sales')
    const id = company.nextId()
    const createdAt = timeText(company.now())
    company.orders.push({
      id,
      orderNo: `SO${dayOf(createdAt).replaceAll('-', '')}${String(id % 1000).padStart(3, '0')}`,
      createdBy: user.id,
      createdAt,
      status: 'pending',
      ...readOrder(company, fields),
    })
    return success('新增成功')
  },

  'v1/sales/update': (call) => {
    const order = waitingOrder(call, call.fields.id)
    Object.assign(order, readOrder(call.company, call.fields, order))
    return success('修改成功')
  },

  'v1/sales/destroy/': (call) => {
    const order = waitingOrder(call, call.id)
    removeAll(call.company.orders, (one) => one === order)
    return success('删除成功')
  },

  'v1/sales/complete/': (call) => {
    const order = chargedOrder(call, call.id)
    if (order.status === 'finished') throw new Refusal('该订单已完成')
    // What is neither sent nor on its way from a supplier holds the order open.
    const isOpen = order.lines.some(({ amount, shipped, requested }) => shipped + requested < amount)
    if (isOpen) throw new Refusal('订单还有商品未发货或采购，不能完成')
    order.status = 'finished'
    return success('订单已完成')
  },

  'v1/sales/getDistribution/': ({ company, id, link }) => {
    const { lines } = find(company.orders, id)
    const open = lines.filter(({ amount, shipped }) => shipped < amount)
    return {
      isall: open.length > 0,
      openid: id,
      orders: open.map((line) => ({ ...showOrderLine(company, link, line), exist: line.shipped })),
    }
  },

  'v1/sales/distribution': (call) => {
    const { company, user, fields } = call
    need(user, 'Send Out')
    const order = find(company.orders, fields.openid)
    const lines = demandedLines(order, fields, ({ amount, shipped }) => amount - shipped, '配货数量超额')
    if (!textOf(fields.address)) throw new Refusal('请填写发货地址')
    for (const { line, amount } of lines) line.shipped += amount
    order.status = order.lines.every(({ amount, shipped }) => shipped >= amount) ? 'shipped' : 'partial'
    const id = company.nextId()
    const sent = lines.map(({ line, amount }) => ({ ...line, amount }))
    company.deliveries.push({
      id,
      order: order.id,
      address: textOf(fields.address),
      express: '顺丰速运',
      waybill: `SF${id}`,
      lines: sent,
    })
    return success('配货成功')
  },

  'v1/sales/getPurchase/': ({ company, id, link }) => {
    const { lines } = find(company.orders, id)
    return {
      tz: lines.some(({ amount, requested }) => requested < amount),
      openid: id,
      orders: lines.map((line) => ({ ...showOrderLine(company, link, line), purchaseamount: line.requested })),
    }
  },

  'v1/sales/purchase': ({ company, user, fields }) => {
    need(user, 'Create Purchase')
    const order = find(company.orders, fields.openid)
    const buyer = find(company.users, fields.user)
    const lines = demandedLines(order, fields, ({ amount, requested }) => amount - requested, '采购数量超额')
    for (const { line, amount } of lines) {
      line.requested += amount
      const id = company.nextId()
      company.purchases.push({ id, order: order.id, line: { ...line, amount }, buyer: buyer.id, status: 'requested' })
    }
    return success('采购申请已提交')
  },
}

const sellerOf = ({ customers }: Company, { customer }: Order) => find(customers, customer).owner

function chargedOrder({ company, user }: Call, id: unknown) {
  const order = find(company.orders, id)
  needCharge(user, sellerOf(company, order))
  return order
}

function waitingOrder(call: Call, id: unknown) {
  const order = chargedOrder(call, id)
  if (order.status !== 'pending') throw new Refusal('订单已发货，不能再修改或删除')
  return order
}

function readOrder(company: Company, fields: Fields, self?: Order) {
  // A line that was set to nothing falls away.
  const goods = readJson(fields.goods).filter(({ amount }) => Number(amount) !== 0)
  const lines = goods.map((sent) => readLine(company, sent, self))
  if (lines.length === 0) throw new Refusal('请选择产品')
  return {
    customer: find(company.customers, fields.customerId).id,
    finishedDate: readTime(textOf(fields.finishedDate)),
    taxed: textOf(fields.taxed),
    settlement: textOf(fields.settlement),
    custom: readCustom('sales', fields, self?.custom),
    lines,
  }
}

function readLine(company: Company, sent: SentLine, order?: Order): OrderLine {
  const known = order?.lines.find(({ id }) => id === Number(sent.ordersProductId))
  const amount = Number(sent.amount)
  if (!(amount > 0)) throw new Refusal('请填写产品数量')
  return {
    id: known?.id ?? company.nextId(),
    product: find(company.products, sent.product).id,
    spec: Number(sent.spec_id ?? 0),
    amount,
    price: Number(sent.price),
    shipped: known?.shipped ?? 0,
    requested: known?.requested ?? 0,
  }
}

/** The lines of which the form wants some, each within what is still open. */
function demandedLines(order: Order, fields: Fields, openOf: (line: OrderLine) => number, tooMany: string) {
  const demands = readJson(fields.batchs)
    .map(({ id, demand }) => ({ line: find(order.lines, id), amount: Number(demand ?? 0) }))
    .filter(({ amount }) => amount > 0)
  if (demands.length === 0) throw new Refusal('请输入数量')
  if (demands.some(({ line, amount }) => amount > openOf(line))) throw new Refusal(tooMany)
  return demands
}

function readJson(field: Fields[string] | undefined): SentLine[] {
  try {
    const rows = JSON.parse(textOf(field))
    return Array.isArray(rows) ? rows.filter(Boolean) : []
  } catch {
    return []
  }
}

function orderList(call: Call, belongs: (order: Order) => boolean) {
  const { company, fields } = call
  return answerList(fields, company.orders.filter(belongs), {
    search: ['name', (order) => [order.orderNo, find(company.customers, order.customer).name]],
    filters: {
      assignedTo: (order, value) => sellerOf(company, order) === Number(value),
      status: ({ status }, value) => status === value,
    },
    periods: { finishedDate: ({ finishedDate }) => finishedDate },
    sorts: { finishedDate: ({ finishedDate }) => finishedDate, created_at: ({ createdAt }) => createdAt },
    show: (order) => showOrder(call, order),
  })
}

function showOrder({ company, user }: Call, order: Order) {
  const seller = sellerOf(company, order)
  const { statusName, ...colours } = statusKeys(orderStates, order.status)
  return {
    id: order.id,
    orderNo: order.orderNo,
    customer: find(company.customers, order.customer).name,
    customerId: order.customer,
    createdBy: userName(company, order.createdBy),
    created_at: minuteOf(order.createdAt),
    finishedDate: minuteOf(order.finishedDate),
    money: money(totalOf(order.lines)),
    sale: userName(company, seller),
    assignedTo: userName(company, seller),
    taxed: order.taxed,
    settlement: order.settlement,
    status: statusName,
    ...colours,
    canEdit: isInCharge(user, seller),
    canDelete: isInCharge(user, seller),
    canDistribution: mayDo(user, 'Send Out'),
    canPurchase: mayDo(user, 'Create Purchase'),
  }
}

function showOrderLine(company: Company, link: Call['link'], line: ProductLine) {
  const { productName, specification, code, specCode, specPrice, amount, money, showImage } = showLine(
    company,
    link,
    line,
  )
  const { unit } = find(company.products, line.product)
  return {
    id: line.id,
    product: productName,
    spec: specification,
    spec_id: line.spec,
    code: specCode || code,
    price: specPrice,
    amount,
    money,
    unit,
    showImage,
  }
}
