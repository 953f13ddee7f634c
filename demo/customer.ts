/*
 * Answers requests about customers by reading and changing the company's tables in place. A
 * customer's owner field decides where it belongs: 0 means the pool, any other number a user's id.
 * Receive and transfer take customers out of the pool through poolCustomers and assign, communal
 * puts them back, and keep and nokeep switch the protection. List requests share customerList, and
 * showCustomer builds both the list row and the core of the detail page. A request that breaks a
 * rule ends in a thrown Refusal.
 */
import { formValues, readCustom, shownValues } from './custom'
import { type Fields, listOf, mapOf, textOf } from './form'
import { answerList } from './lists'
import { distance } from './map'
import { cents } from './money'
import { type Call, type Operations, success } from './operation'
import type { Customer, User } from './records'
import { Refusal } from './refusal'
import { isInCharge, mayDo, need, needCharge } from './rights'
import { nowhere } from './sample/words'
import { customerStates, signedStates, stateOf, statusKeys } from './states'
import { type Company, find, removeAll, userName } from './store'
import { dayOf, daysSince, minuteOf, timeText } from './time'

/** Days without a contact, or without a contract, after which a customer falls back into the pool. */
const contactLimit = 30
const signingLimit = 180
/**
 * Metres, the unit in which distance answers; a customer at exactly 2000 is already out of reach.
 */
const nearby = 2000

/**
 * Keys that end in a slash take the record from call.id; the others find ids in the form fields.
 */
export const customerOperations: Operations = {
  'v1/customer/client': (call) => {
    const { user, fields } = call
    // An administrator who filters by a salesperson looks into that colleague's list.
    const owner = user.authority === 'admin' && Number(textOf(fields.assignedTo))
    // An absent or empty assignedTo becomes 0 and, like the false of a non-administrator, falls
    // back to the user's own id. Signed customers are left out because the signing list holds
    // them.
    return customerList(call, ({ status, ...customer }) => status !== 'signed' && customer.owner === (owner || user.id))
  },
  'v1/customer/signing': (call) =>
    customerList(call, ({ status, owner }) => status === 'signed' && isInCharge(call.user, owner)),
  'v1/customer/public': (call) => customerList(call, ({ owner }) => owner === 0),
  'v1/customer/search': (call) => customerList(call, () => true),
  'v1/customer/customer': (call) => customerList(call, ({ owner }) => owner > 0 && isInCharge(call.user, owner)),

  'v1/customer/show/': (call) => {
    const customer = find(call.company.customers, call.id)
    // The same values leave in two shapes: label and text under items, title, selectValue and
    // value under data.custom.
    const custom = shownValues('customer', customer.custom)
    return {
      name: customer.name,
      items: custom.map(({ label, text }) => ({ label, text, widgetType: 0 })),
      data: {
        ...customerDetail(call, customer),
        ddCustom: formValues('customer', customer.custom),
        custom: custom.map(({ label, value, text }) => ({ title: label, selectValue: text, value })),
      },
    }
  },

  'v1/customer/receive': ({ company, user, fields }) => {
    need(user, 'Receive Customer')
    // The whole selection is checked before the first assign, so one customer that is already
    // owned leaves the others in the pool too.
    const customers = poolCustomers(company, fields)
    for (const customer of customers) assign(company, customer, user.id)
    return success(`已认领${customers.length}位客户`)
  },

  'v1/customer/transfer': ({ company, user, fields }) => {
    need(user, 'Receive Customer')
    const seller = find(company.users, mapOf(fields.value).assignedto)
    const customers = poolCustomers(company, fields)
    for (const customer of customers) assign(company, customer, seller.id)
    return success(`已分配给${seller.realName}`)
  },

  'v1/customer/communal': ({ company, user, fields }) => {
    need(user, 'Communal Customer')
    const customers = listOf(fields.ids).map((id) => find(company.customers, id))
    // All customers pass these checks before the next loop changes the first owner. Merging the
    // loops would leave half a selection in the pool when a later customer is refused.
    for (const { owner, isKept, status } of customers) {
      needCharge(user, owner)
      if (isKept) throw new Refusal('该客户受保护，请先移除保护')
      if (status === 'signed') throw new Refusal('签约客户不能丢回公海')
    }
    for (const customer of customers) customer.owner = 0
    return success('已丢回公海')
  },

  'v1/customer/keep': (call) => {
    chargedCustomer(call, call.fields.id).isKept = true
    return success('已保护该客户')
  },
  'v1/customer/nokeep': (call) => {
    chargedCustomer(call, call.fields.id).isKept = false
    return success('已取消保护')
  },

  'v1/customer/store': ({ company, user, fields }) => {
    need(user, 'Create Customer')
    const name = newName(company, fields)
    // One reading of the clock for all three stamps, so both countdowns of daysLeft start from the
    // same moment.
    const time = timeText(company.now())
    const customer: Customer = {
      id: company.nextId(),
      name,
      ...readStatus(fields),
      owner: user.id,
      isKept: false,
      createdAt: time,
      assignedAt: time,
      contactedAt: time,
      place: nowhere,
      custom: readCustom('customer', fields),
    }
    company.customers.push(customer)
    // The first contact is made from the same form and needs the customer's new id, so it comes
    // second. Deleting the customer removes it again.
    company.contacts.push({
      id: company.nextId(),
      customer: customer.id,
      realname: textOf(fields.realname),
      mobile: textOf(fields.mobile),
      custom: {},
    })
    return success('新增成功')
  },

  'v1/customer/update': (call) => {
    const { company, fields } = call
    const customer = chargedCustomer(call, fields.id)
    // Passing the customer itself lets it keep its present name without counting as a duplicate.
    customer.name = newName(company, fields, customer)
    // The present customer is handed over so that a form without follow_status keeps the signed
    // state already reached.
    Object.assign(customer, readStatus(fields, customer))
    customer.custom = readCustom('customer', fields)
    return success('保存成功')
  },

  'v1/customer/destroy/': (call) => {
    const { company, id } = call
    const customer = chargedCustomer(call, id)
    // Contracts and orders block the deletion, while contacts, follow-ups and trips are deleted
    // along with the customer. A new kind of row that points to customers has to join one of the
    // two groups.
    const isInUse = [...company.contracts, ...company.orders].some((one) => one.customer === customer.id)
    if (isInUse) throw new Refusal('该客户已有合同或订单，不能删除')
    removeAll(company.customers, (one) => one === customer)
    // The cast reduces three row types to the one field they share, so a single loop can clear
    // them.
    for (const rows of [company.contacts, company.followUps, company.trips] as { customer: number }[][]) {
      removeAll(rows, (row) => row.customer === customer.id)
    }
    return success('删除成功')
  },

  'v1/customer/getAreaList': ({ company, fields }) => {
    // A missing coordinate turns into NaN, for which no distance is below the limit, so the list
    // comes back empty.
    const [lat, lon] = [Number(fields.lat), Number(fields.lon)]
    return {
      data: company.customers
        .filter(({ place }) => place.address && distance({ lat, lon }, place) < nearby)
        .map(({ id, name, place }) => ({ id, name, location: place.address, lat: place.lat, lon: place.lon })),
    }
  },

  'v1/contact/getStatus/': ({ company, id }) => {
    const { status, signedStatus } = find(company.customers, id)
    return { status, follow_status: signedStatus }
  },
}

/** Tells a salesperson whose customer it is when it may not be taken from the pool any more. */
function poolCustomers(company: Company, fields: Fields) {
  const customers = listOf(fields.ids).map((id) => find(company.customers, id))
  if (customers.length === 0) throw new Refusal('请先选择客户')
  // Stops at the first customer with an owner and names that owner; callers only get the list when
  // all of it is free.
  for (const { name, owner } of customers) {
    if (owner > 0) throw new Refusal(`“${name}”已被${userName(company, owner)}认领`)
  }
  return customers
}

/**
 * Restarts the contact countdown too, although nobody has called yet. With a last contact 50 days
 * ago, the new owner would otherwise begin with max(30 - 50, 1) = 1 day.
 */
function assign(company: Company, customer: Customer, owner: number) {
  const time = timeText(company.now())
  Object.assign(customer, { owner, assignedAt: time, contactedAt: time })
}

/**
 * Finds a customer for a change and refuses users not in charge of it. The pool is tested first so
 * that a salesperson is told to claim the customer; an administrator goes straight on to
 * needCharge.
 */
export function chargedCustomer({ company, user }: Call, id: unknown) {
  const customer = find(company.customers, id)
  if (customer.owner === 0 && user.authority !== 'admin') throw new Refusal('请先认领该客户')
  needCharge(user, customer.owner)
  return customer
}

function newName({ customers }: Company, fields: Fields, self?: Customer) {
  const name = textOf(fields.name)
  if (!name) throw new Refusal('请填写客户名称')
  // Compares trimmed names exactly, upper and lower case included. Without self, as on creation,
  // every customer counts.
  if (customers.some((one) => one !== self && one.name === name)) throw new Refusal(`客户“${name}”已存在`)
  return name
}

/** Reads the status of a form; a customer that becomes a signed one starts with the first of its states. */
export function readStatus(fields: Fields, customer?: Customer) {
  const status = textOf(fields.status)
  if (!customerStates.some(({ value }) => value === status)) throw new Refusal('请选择状态')
  // An empty text falls through to the next choice: form, then present state, then first state.
  // For any status but "signed" the result is dropped, so signedStatus is filled only while the
  // customer is signed.
  const signedStatus = textOf(fields.follow_status) || customer?.signedStatus || signedStates[0].value
  return { status, signedStatus: status === 'signed' ? signedStatus : '' }
}

/**
 * The belongs test runs before search, filters and paging, so the total counts only customers that
 * this list may contain.
 */
function customerList(call: Call, belongs: (customer: Customer) => boolean) {
  const { company, fields } = call
  return answerList(fields, company.customers.filter(belongs), {
    search: ['name', ({ name }) => [name]],
    filters: {
      // One filter field serves both levels: its value may be a main status or a state within
      // "signed".
      status: ({ status, signedStatus }, value) => status === value || signedStatus === value,
      assignedTo: ({ owner }, value) => owner === Number(value),
      date: (customer, value) => {
        // Finds customers about to fall back within the given days by either countdown. With 3
        // chosen, 2 days left passes; 0 does not, since it means no countdown runs.
        const { contactedDay, assignedDay } = daysLeft(company, customer)
        return [contactedDay, assignedDay].some((left) => left > 0 && left <= Number(value))
      },
    },
    periods: {
      createdDate: ({ createdAt }) => createdAt,
      assignedDate: ({ assignedAt }) => assignedAt,
      contactedDate: ({ contactedAt }) => contactedAt,
    },
    sorts: {
      // These names match the row keys from showCustomer, not the period fields above; a name not
      // listed here sorts by id.
      assignedDate: ({ assignedAt }) => assignedAt,
      contactedDate: ({ contactedAt }) => contactedAt,
      created_at: ({ createdAt }) => createdAt,
    },
    show: (customer) => showCustomer(company, customer),
  })
}

/** The days until the customer falls back into the pool; 0 for those that cannot. */
function daysLeft({ now }: Company, { owner, isKept, status, contactedAt, assignedAt }: Customer) {
  const isSafe = owner === 0 || isKept
  // An overdue customer stays at 1, because 0 is reserved for those that cannot fall back. After
  // 12 days without contact 30 - 12 = 18 remain, after 45 days 1. Signing ends only the assignment
  // countdown; the contact one runs on.
  const left = (limit: number, time: string) => (isSafe ? 0 : Math.max(limit - daysSince(now(), time), 1))
  return {
    contactedDay: left(contactLimit, contactedAt),
    assignedDay: status === 'signed' ? 0 : left(signingLimit, assignedAt),
  }
}

export function showCustomer(company: Company, customer: Customer) {
  const { id, owner, status, signedStatus } = customer
  // Stays undefined for unsigned customers, whose followStatusName and followStatusColor then
  // become empty texts.
  const signed = status === 'signed' ? stateOf(signedStates, signedStatus) : undefined
  const countOf = (rows: readonly { customer: number }[]) => String(rows.filter((row) => row.customer === id).length)
  return {
    id,
    name: customer.name,
    cid: 1,
    retain: customer.isKept ? '1' : '0',
    status,
    public: owner === 0 ? '1' : '0',
    ...statusKeys(customerStates, status),
    created_at: minuteOf(customer.createdAt),
    assignedDate: dayOf(customer.assignedAt),
    contactedDate: minuteOf(customer.contactedAt),
    contractCount: countOf(company.contracts),
    orderCount: countOf(company.orders),
    assignedName: userName(company, owner),
    location: customer.place.address,
    ...daysLeft(company, customer),
    followStatusName: signed?.label ?? '',
    followStatusColor: signed?.color ?? '',
  }
}

/** What the customer's page shows and offers to this user. */
function customerDetail({ company, user }: Call, customer: Customer) {
  // The owner's name is taken out here and put back below only if it is not empty, so a nameless
  // owner leaves both assignedName and sub out.
  const { assignedName, ...shown } = showCustomer(company, customer)
  const contracts = company.contracts.filter((one) => one.customer === customer.id)
  const total = contracts.reduce((sum, { amount }) => sum + amount, 0)
  // Payments are matched by contract, so the customer's contracts must be collected first.
  const actual = company.payments
    .filter(({ contract }) => contracts.some(({ id }) => id === contract))
    .reduce((sum, { money }) => sum + money, 0)
  // Receivable holds the share already paid, in percent with one decimal: 1 of 3 gives
  // round(333.33) / 10 = 33.3. A total of 0 gives 0 instead of a division by zero.
  return {
    ...shown,
    ...(assignedName && { assignedName, sub: assignedName.slice(-2) }),
    ...(customer.signedStatus && { follow_status: customer.signedStatus }),
    actual: cents(actual),
    Receivable: total > 0 ? Math.round((actual / total) * 1000) / 10 : 0,
    invoiceCount: customer.invoiceTitle ? 1 : 0,
    ...offersFor(user, customer),
  }
}

/**
 * Mirrors the checks of the operations so that the page offers what they would accept. A protected
 * customer may still show canPublic; communal then asks to lift the protection first.
 */
function offersFor(user: User, { owner, status }: Customer) {
  const isMine = isInCharge(user, owner)
  return {
    canEdit: isMine,
    canDelete: isMine,
    canInvoice: isMine,
    canKeep: isMine && owner > 0,
    canPublic: isMine && status !== 'signed' && mayDo(user, 'Communal Customer'),
  }
}
