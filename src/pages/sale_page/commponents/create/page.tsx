import { getSales } from '../../../../api/customer'
import {
  createSale,
  getConfig,
  getCustoms,
  getPorderOrders,
  getSale,
  getSalesList,
  updateSale,
} from '../../../../api/sales'
import { SaleAction } from '../../../../common/broadcasts'
import { dateText } from '../../../../common/dates'
import { realText } from '../../../../common/numbers'
import type { OpenedWith } from '../../../../common/opened_with'
import { storeOnce } from '../../../../common/store_once'
import { ChosenCustomer, ChosenProducts, ChosenTotal } from '../../../../components/chosen/chosen_rows'
import { exactTime, select } from '../../../../components/form_builder/fields'
import { buildFormItem } from '../../../../components/form_builder/form_item'
import { ownValues } from '../../../../components/form_builder/own_values'
import { type Filled, formPage } from '../../../../components/form_page/form_page'
import type { Context } from '../../../../framework/component'
import { listQuery } from '../../../../model/paged'
import type { JsonMap } from '../../../../model/record'
import { Refusal, whole } from '../../../../model/refusal'
import type { Sales } from '../../../../model/sales'
import { SaleGlobalAction } from '../../../../saleGlobal_store/action'
import { checkCustomer, checkProducts } from '../../../../saleGlobal_store/checks'
import { fromSaved, goodsOf } from '../../../../saleGlobal_store/chosen_lines'
import { SaleGlobalStore } from '../../../../saleGlobal_store/store'
import type { Option } from '../../../../toolkit/controls/choice'

const { saleStore } = SaleGlobalStore

interface Loaded {
  readonly taxed: readonly Option[]
  readonly settlement: readonly Option[]
  readonly customs: readonly JsonMap[]
  readonly saved: {
    readonly sale?: Sales
    /** The identifier of the newest order there was before this one, if it can be read. The form does not wait for it. */
    readonly newest?: Promise<number | undefined>
    /** The identifier of this one, if it has arrived though its answer got lost. */
    readonly arrived?: number
  }
}

/** A new order, or a change to one. Its customer and products are chosen on screens of their own. */
export const CreateSalePage = formPage<Loaded>('CreateSale', {
  title: ({ id }) => (id ? '编辑订单' : '新增订单'),
  icon: 'back',
  init: () => saleStore.reset(),
  load,
  initial: ({ saved: { sale } }) => ({
    ...ownValues(sale?.customApp),
    finishedDate: sale?.finishedDate,
    taxed: sale?.taxed || undefined,
    settlement: sale?.settlement || undefined,
  }),
  fields: ({ taxed, settlement, customs }) => [
    <ChosenCustomer key="customer" label="选择客户:" type="signing" />,
    <ChosenProducts key="products" label="选择产品:" />,
    <ChosenTotal key="total" label="总金额:" />,
    exactTime('finishedDate', '交付日期'),
    select('taxed', '是否含税', taxed),
    select('settlement', '结款方式', settlement),
    ...customs.map(buildFormItem),
  ],
  before: () => checkCustomer() ?? checkProducts(),
  overlay: false,
  save,
  saved: (_, { broadcast }) => broadcast(SaleAction.refreshList()),
  next: 'sale',
})

async function load(context: Context, { id }: OpenedWith) {
  const [taxed, settlement, customs, saved] = await Promise.all([
    getConfig(context, { module: 'order', section: 'taxed' }),
    getConfig(context, { module: 'order', section: 'settlement' }),
    getCustoms(context),
    id ? loadSaved(context, id) : { newest: findNewest(context) },
  ])
  return whole({ taxed, settlement, customs, saved })
}

/** 0 when there is no order yet, nothing when nobody tells. */
async function findNewest(context: Context) {
  const { lists } = await getSalesList(context, listQuery())
  return lists && (lists[0]?.id ?? 0)
}

/** The order to change. Its customer and its lines are the choice that the form starts with. */
async function loadSaved(context: Context, id: number) {
  const [sale, lines] = await Promise.all([getSale(context, id), getPorderOrders(context, id)])
  const saved = whole({ sale, lines })
  if (!saved || saved instanceof Refusal || !context.isOpen) return saved
  const { customerId, customer } = saved.sale
  saleStore.dispatch(SaleGlobalAction.changeChooseCustomer({ id: customerId, name: customer }))
  saleStore.dispatch(SaleGlobalAction.changeChooseProductSpecs(fromSaved(saved.lines)))
  return saved
}

async function save(context: Context, values: JsonMap, form: Filled<Loaded>) {
  const { chooseCustomer, chooseProductSpecs, moneyCount } = saleStore.state
  const { sale, arrived } = form.loaded.saved
  const { finishedDate, taxed, settlement } = sale ?? {}
  const body = {
    ...(form.edited.length > 0 ? values : { finishedDate, taxed, settlement }),
    customerId: chooseCustomer.id,
    money: realText(moneyCount),
    goods: JSON.stringify(goodsOf(chooseProductSpecs)),
  }
  const id = form.id || arrived
  const answer = await (id ? updateSale(context, { ...body, id }) : create(context, body, form))
  if (answer?.status === 'success') return answer
  return form.id ? '修改失败' : '新增失败'
}

/** An order that has arrived though its answer got lost takes over what has been changed in the form since. */
async function create(context: Context, body: JsonMap, { loaded, change }: Filled<Loaded>) {
  const newest = (await loaded.saved.newest) ?? (await findNewest(context))
  return storeOnce<JsonMap>(
    loaded,
    { ...body, newest },
    {
      store: () => createSale(context, body),
      async recover(sent, isChanged) {
        const stored = await findStored(context, sent)
        if (!stored) return stored
        change({ ...loaded, saved: { arrived: stored.id } })
        return isChanged ? updateSale(context, { ...body, id: stored.id }) : { status: 'success' }
      },
    },
  )
}

/** Looks for an order that was sent among those of its customer; false when it has not arrived. */
async function findStored(context: Context, { customerId, money, finishedDate, newest }: JsonMap) {
  const { lists } = await getSales(context, { ...listQuery(), customer_id: customerId })
  const day = dateText(finishedDate as Date)
  const isSent = (order: Sales) =>
    Number(order.id) > Number(newest ?? 0) && // The same may have been sold before.
    Number(order.money) === Number(money) &&
    order.finishedDate?.startsWith(day)
  return lists && (lists.find(isSent) ?? false)
}
