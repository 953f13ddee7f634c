import { addDatingStore, getContacts, getDatings, getMyStatus, getStatus } from '../../../api/customer'
import { CustomerRecordListAction, CustomerSigningListAction } from '../../../common/broadcasts'
import { levels } from '../../../common/levels'
import { lines, moment, radio, select } from '../../../components/form_builder/fields'
import { type Filled, formPage } from '../../../components/form_page/form_page'
import type { Context } from '../../../framework/component'
import type { Contact } from '../../../model/customer'
import type { CustomerDating } from '../../../model/customer_dating'
import { listQuery } from '../../../model/paged'
import { isMap, type JsonMap, text } from '../../../model/record'
import { Refusal, whole } from '../../../model/refusal'
import { clock } from '../../../platform/clock'
import type { Option } from '../../../toolkit/controls/choice'

const oneDay = 24 * 60 * 60 * 1000
const plans = [
  { label: '安排', value: '1' },
  { label: '不安排', value: '0' },
]

/** Customers under contract have states of their own. */
const getStates = (context: Context, isSigned: boolean) =>
  getStatus(context, { module: 'customer', section: isSigned ? 'signStatusList' : 'statusList' })

const contentField = (name: string) =>
  lines(name, '跟进内容', 200, {
    missing: false,
    checks: [(value) => (String(value).trim() ? undefined : '请输入跟进内容')],
    enterKeyHint: 'done',
  })

interface Loaded {
  readonly isSigned: boolean
  /** The customer's present state, and all that it can be in. */
  readonly state: string
  readonly states: readonly Option[]
  readonly contacts: readonly Contact[]
  readonly date: Date
  readonly nextDate: Date
}

/** What came of speaking to a customer, and when to do it again. */
export const AddDatingPage = formPage<Loaded>('AddDating', {
  title: '跟进记录',
  button: '提交跟进记录',
  needs: 'id',
  async load(context, { id }) {
    const customer = await getMyStatus(context, id)
    if (!customer || customer instanceof Refusal) return customer
    const isSigned = customer.status === 'signed'
    const now = clock.now()
    return whole({
      isSigned,
      state: text(customer, isSigned ? 'follow_status' : 'status'),
      states: await getStates(context, isSigned),
      contacts: await getContacts(context, id),
      date: new Date(now),
      nextDate: new Date(now + oneDay),
    })
  },
  initial: ({ state, states, contacts, date, nextDate }) => ({
    state: (states.length === 1 ? states[0] : states.find(({ value }) => value === state))?.value,
    contact: contacts.length === 1 ? contacts[0].id : undefined,
    date,
    nextDating: '0',
    nextDate,
  }),
  fields: ({ states, contacts }, value) => [
    select('state', '状态选择', states, { missing: false }),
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
  after({ state, contact, nextDating, level }) {
    if (!state) return '请选择状态'
    if (!contact) return '请选择联系人'
    return nextDating === '1' && !level ? '请选择级别' : undefined
  },
  traces: {
    list: (context, { id }) =>
      getDatings(context, { objectType: 'customer', objectID: id, status: 'done', ...listQuery() }),
    isSent: ({ desc }: CustomerDating, { comment }) => desc === comment, // Its date may be that of its entry.
    stored: '跟进记录已保存，再次提交会新增一条',
  },
  async save(context, values, form) {
    const outcome = await form.once(values, () => store(context, values, form))
    const list = form.loaded.isSigned ? CustomerSigningListAction : CustomerRecordListAction
    if (isMap(outcome) && outcome.status === 'success') context.broadcast(list.refresh())
    return outcome
  },
})

async function store(context: Context, values: JsonMap, { id, loaded, change, set }: Filled<Loaded>) {
  const customer = await getMyStatus(context, id)
  if (!customer || customer instanceof Refusal) return customer?.message ?? '请重试！'

  const isSigned = customer.status === 'signed'
  if (isSigned !== loaded.isSigned) {
    // Somebody has changed the customer meanwhile, and other states hold.
    const states = await getStates(context, isSigned)
    if (!states || states instanceof Refusal) return states?.message ?? '请重试！'
    change({ ...loaded, isSigned, states })
    set('state', undefined)
    return '请选择状态'
  }

  const { comment, contact, date, state, nextDating, level } = values
  // The next date and content go out even if the user plans nothing.
  const { nextDate = loaded.nextDate, nextComment = '' } = values
  return addDatingStore(context, {
    ...{ id, comment, contact, date },
    ...(isSigned ? { follow_status: state, status: 'signed', follow: 'sign' } : { status: state }),
    ...{ nextDating, nextDate, nextComment, level },
  })
}
