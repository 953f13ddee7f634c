import { formValues, readCustom } from './custom'
import { chargedCustomer, readStatus } from './customer'
import { type Fields, textOf } from './form'
import { answerList } from './lists'
import { type Call, type Operations, success } from './operation'
import type { Contact, FollowUp } from './records'
import { Refusal } from './refusal'
import { isInCharge, needCharge } from './rights'
import { customerStates, signedStates, stateOf } from './states'
import { type Company, find, removeAll, userName } from './store'
import { minuteOf, readTime } from './time'

const titleFields = ['invoiceTitle', 'taxNumber', 'registedAddress', 'phone', 'bankName', 'bankAccount']

/** The people of a customer, what was done about it, and what its invoices say. */
export const contactOperations: Operations = {
  'v1/contact/getContact/': ({ company, id }) => ({
    data: company.contacts
      .filter(({ customer }) => customer === Number(id))
      .map(({ id, realname, mobile }) => ({ id, realname, mobile })),
  }),

  'v1/contact/show/': ({ company, id }) => {
    const { realname, mobile, custom } = find(company.contacts, id)
    return { id: Number(id), realname, mobile, ddCustom: formValues('contact', custom) }
  },

  'v1/contact/store': (call) => {
    const { company, fields } = call
    const customer = chargedCustomer(call, fields.customerId)
    company.contacts.push({ id: company.nextId(), customer: customer.id, ...readContact(fields) })
    return success('新增成功')
  },

  'v1/contact/update': (call) => {
    Object.assign(chargedContact(call, call.fields.id), readContact(call.fields))
    return success('保存成功')
  },

  'v1/contact/destroy/': (call) => {
    const contact = chargedContact(call, call.id)
    removeAll(call.company.contacts, (one) => one === contact)
    return success('删除成功')
  },

  'v1/dating/getDatings': ({ company, fields }) =>
    followUpList(company, fields, ({ customer }) => customer === Number(fields.objectID)),

  'v1/dating/datingList': ({ company, fields, user }) =>
    followUpList(company, fields, (record) => isInCharge(user, record.user)),

  'v1/dating/store': (call) => {
    const { company, fields, user } = call
    const customer = chargedCustomer(call, fields.id)
    const contact = find(company.contacts, fields.contact)
    const comment = textOf(fields.comment)
    if (!comment) throw new Refusal('请填写跟进内容')
    const { status, signedStatus } = readStatus(fields, customer)
    const date = readTime(textOf(fields.date))
    const shownStatus = signedStatus || status
    const record = { customer: customer.id, user: user.id, contact: contact.id, status: shownStatus, comment, date }
    company.followUps.push({ id: company.nextId(), ...record })
    Object.assign(customer, { status, signedStatus })
    if (date > customer.contactedAt) customer.contactedAt = date
    if (fields.nextDating === '1') planNext(call, customer.name)
    return success('跟进成功')
  },

  'v1/customerInvoice/getCustomerInvoiceByCustomer': ({ company, fields }) => {
    const { id, invoiceTitle } = find(company.customers, fields.customerID)
    return invoiceTitle ? { ...invoiceTitle, id, customerId: String(id) } : {}
  },
  'v1/customerInvoice/addCustomerInvoice': saveInvoiceTitle,
  'v1/customerInvoice/updateCustomerInvoice': saveInvoiceTitle,
}

function chargedContact({ company, user }: Call, id: unknown) {
  const contact = find(company.contacts, id)
  needCharge(user, find(company.customers, contact.customer).owner)
  return contact
}

function readContact(fields: Fields): Pick<Contact, 'realname' | 'mobile' | 'custom'> {
  const realname = textOf(fields.realname)
  if (!realname) throw new Refusal('请填写真实姓名')
  return { realname, mobile: textOf(fields.mobile), custom: readCustom('contact', fields) }
}

function followUpList(company: Company, fields: Fields, belongs: (record: FollowUp) => boolean) {
  const customerOf = ({ customer }: FollowUp) => find(company.customers, customer)
  const contactOf = ({ contact }: FollowUp) => company.contacts.find(({ id }) => id === contact)
  return answerList(fields, company.followUps.filter(belongs), {
    search: [
      'name',
      (record) => [customerOf(record).name, contactOf(record)?.realname ?? '', contactOf(record)?.mobile ?? ''],
    ],
    filters: { assignedTo: ({ user }, value) => user === Number(value) },
    periods: { date: ({ date }) => date },
    sorts: { created_at: ({ date }) => date },
    show: (record) => {
      const realname = userName(company, record.user)
      return {
        id: record.id,
        company_id: 1,
        customer_id: record.customer,
        customer_status: stateOf([...customerStates, ...signedStates], record.status).label,
        account: contactOf(record)?.realname ?? '',
        desc: record.comment,
        name: customerOf(record).name,
        realname,
        createdDate: minuteOf(record.date),
        mobile: contactOf(record)?.mobile ?? '',
        sub: realname.slice(-2),
      }
    },
  })
}

/** The next contact stands in the salesperson's schedule. */
function planNext({ company, fields, user }: Call, customerName: string) {
  const begin = readTime(textOf(fields.nextDate))
  company.schedules.push({
    id: company.nextId(),
    user: user.id,
    title: `跟进${customerName}`,
    detailed: textOf(fields.nextComment),
    begin,
    end: begin,
    level: textOf(fields.level) || '1',
    isOpen: true,
  })
}

function saveInvoiceTitle(call: Call) {
  const customer = chargedCustomer(call, call.fields.customer)
  const entered = titleFields.map((name) => [name, textOf(call.fields[name])])
  if (entered.some(([, text]) => !text)) throw new Refusal('请填写完整的发票抬头')
  customer.invoiceTitle = { ...customer.invoiceTitle, ...Object.fromEntries(entered) }
  return success('保存成功')
}
