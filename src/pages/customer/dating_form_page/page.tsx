import { addDatingStore, getContacts, getMyStatus, getStatus } from '../../../api/customer'
import { levels } from '../../../common/levels'
import { lines, moment, radio, select } from '../../../components/form_builder/fields'
import { formPage } from '../../../components/form_page/form_page'
import type { Context } from '../../../framework/component'
import { Refusal, whole } from '../../../model/refusal'
import { CustomerRecordListAction } from '../client_page/action'
import { CustomerSigningListAction } from '../signing_page/action'

const oneDay = 24 * 60 * 60 * 1000
const plans = [
  { label: '安排', value: '1' },
  { label: '不安排', value: '0' },
]

/** Customers under contract have states of their own, which go out under another name. */
const statusName = (isSigned: boolean) => (isSigned ? 'follow_status' : 'status')
const getStates = (context: Context, isSigned: boolean) =>
  getStatus(context, { module: 'customer', section: isSigned ? 'signStatusList' : 'statusList' })

const contentField = (name: string) =>
  lines(name, '跟进内容', 200, {
    missing: '请输入跟进内容',
    checks: [(text) => (String(text).trim() ? undefined : '请输入跟进内容')],
  })

/** What came of speaking to a customer, and when to do it again. */
export const AddDatingPage = formPage('AddDating', {
  title: '跟进记录',
  button: '提交跟进记录',
  needs: 'id',
  async load(context, { id }) {
    const customer = await getMyStatus(context, id)
    if (!customer || customer instanceof Refusal) return customer
    const isSigned = customer.status === 'signed'
    return whole({
      isSigned,
      status: String(customer[statusName(isSigned)] ?? ''),
      states: await getStates(context, isSigned),
      contacts: await getContacts(context, id),
      date: new Date(),
      nextDate: new Date(Date.now() + oneDay),
    })
  },
  initial: ({ isSigned, status, states, contacts, date, nextDate }) => ({
    [statusName(isSigned)]: (states.length === 1 ? states[0] : states.find(({ value }) => value === status))?.value,
    contact: contacts.length === 1 ? contacts[0].id : undefined,
    date,
    nextDating: '0',
    nextDate,
  }),
  fields: ({ isSigned, states, contacts }, value) => [
    select(statusName(isSigned), '状态选择', states, { missing: false }),
    select(
      'contact',
      '联系人选择',
      contacts.map(({ id, realname }) => ({ label: realname, value: id })),
      { missing: false },
    ),
    moment('date'),
    contentField('comment'),
    radio('nextDating', '下次跟进', plans),
    value('nextDating') === '1' && [
      moment('nextDate'),
      select('level', '级别选择', levels, { missing: false }),
      contentField('nextComment'),
    ],
  ],
  after(values, { loaded: { isSigned } }) {
    if (!values[statusName(isSigned)]) return '请选择状态'
    if (!values.contact) return '请选择联系人'
    return values.nextDating === '1' && !values.level ? '请选择级别' : undefined
  },
  async save(context, values, { id, loaded, change }) {
    const customer = await getMyStatus(context, id)
    if (!customer || customer instanceof Refusal) return customer?.message ?? '请重试！'

    const isSigned = customer.status === 'signed'
    if (isSigned !== loaded.isSigned) {
      // Somebody has changed the customer meanwhile, and other states hold.
      const states = await getStates(context, isSigned)
      if (!states) return '请重试！'
      change({ ...loaded, isSigned, states, status: '' })
      return '请选择状态'
    }

    const { status, follow_status, ...rest } = values
    const answer = await addDatingStore(context, {
      id,
      // The next date and content go out even if the user plans nothing.
      nextDate: loaded.nextDate,
      nextComment: '',
      ...rest,
      ...(isSigned ? { follow_status, status: 'signed', follow: 'sign' } : { status }),
    })
    const list = isSigned ? CustomerSigningListAction : CustomerRecordListAction
    if (answer?.status === 'success') context.broadcast(list.refresh())
    return answer
  },
})
