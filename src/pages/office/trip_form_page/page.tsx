import { getEgressList, getTripShow, storeTrip, updateTrip } from '../../../api/office'
import { tellRefusal } from '../../../common/answers'
import { TripAction, TripDatingAction } from '../../../common/broadcasts'
import { dateTimeText, isAt } from '../../../common/dates'
import { ChosenCustomer } from '../../../components/chosen/chosen_rows'
import { dayAndTime, line, lines } from '../../../components/form_builder/fields'
import { type Filled, formPage } from '../../../components/form_page/form_page'
import type { Traces } from '../../../components/form_page/sending'
import type { Context } from '../../../framework/component'
import type { Trip } from '../../../model/office'
import { listQuery } from '../../../model/paged'
import type { JsonMap } from '../../../model/record'
import { Refusal } from '../../../model/refusal'
import { SaleGlobalAction } from '../../../saleGlobal_store/action'
import { checkCustomer } from '../../../saleGlobal_store/checks'
import { SaleGlobalStore } from '../../../saleGlobal_store/store'

const { saleStore } = SaleGlobalStore

const fields = () => [
  line('name', '事由', 30),
  line('from', '目的地', 50, { missing: '请填目的地' }),
  dayAndTime('begin', '开始时间', { missing: '选择开始时间' }),
  dayAndTime('end', '结束时间', { missing: '选择结束时间' }),
  lines('desc', '详细内容', 200, { rows: 5 }),
]

const traces: Traces<Trip> = {
  list: (context, _, sent) => getEgressList(context, { ...listQuery(), customer_id: sent?.customer_id }),
  isSent: ({ name, from, begin, end }, sent) =>
    name === sent.name && from === sent.from && isAt(begin, sent.begin) && isAt(end, sent.end),
  stored: '待办已保存，请在待办详情中修改',
}

/** A visit to a customer who is chosen on the way. */
export const TripCreatePage = formPage('TripCreate', {
  title: '添加待办',
  init: () => saleStore.dispatch(SaleGlobalAction.changeChooseCustomer({})),
  fields: () => [<ChosenCustomer key="customer" label="选择客户:" type="" />, ...fields()],
  before: checkCustomer,
  overlay: false,
  traces,
  save: (context, values, form) => create(context, form, values, form.chosen.chooseCustomer.id),
})

/** A visit to the customer whose detail opened the form. */
export const AddTripPage = formPage('AddTrip', {
  title: '拜访',
  needs: 'id',
  fields,
  traces,
  save: (context, values, form) => create(context, form, values, form.id),
  saved: refreshLists,
})

export const TripEditPage = formPage('TripEdit', {
  title: '编辑待办',
  needs: 'id',
  load: async (context, { id }) => {
    const trip = await getTripShow(context, id)
    if (trip && !(trip instanceof Refusal) && context.isOpen) {
      const customer = { id: trip.customer_id, name: trip.customerName }
      saleStore.dispatch(SaleGlobalAction.changeChooseCustomer(customer))
    }
    return trip
  },
  initial: (trip) => trip,
  fields,
  untouched: 'close',
  save: (context, values, { id, loaded }) => {
    const [begin, start] = dayAndTimeOf(values.begin)
    const [end, finish] = dayAndTimeOf(values.end)
    const { customer_id } = loaded
    return updateTrip(context, { ...values, begin, end, id, type: 'egress', customer_id, start, finish })
  },
  saved: refreshLists,
})

function refreshLists(_: unknown, context: Context) {
  context.broadcast(TripAction.refreshList())
  context.broadcast(TripDatingAction.refreshList())
}

async function create(
  context: Context,
  { once }: Pick<Filled<unknown>, 'once'>,
  { name, from, begin, end, desc }: JsonMap,
  customer_id: unknown,
) {
  // The server wants each moment of a new visit twice and whole, but the day and the time of a changed one apart.
  const trip = { customer_id, type: 'egress', name, from, begin, end, start: begin, finish: end, desc }
  return tellRefusal(context, await once(trip, () => storeTrip(context, trip)))
}

const dayAndTimeOf = (moment: unknown) => (moment instanceof Date ? dateTimeText(moment) : String(moment)).split(' ')
