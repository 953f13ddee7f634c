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
import { failure } from '../../../../common/answers'
import { SaleAction } from '../../../../common/broadcasts'
import { dateText } from '../../../../common/dates'
import { realText } from '../../../../common/numbers'
import type { OpenedWith } from '../../../../common/opened_with'
import { ChosenCustomer, ChosenProducts, ChosenTotal } from '../../../../components/chosen/chosen_rows'
import { exactTime, select } from '../../../../components/form_builder/fields'
import { buildFormItem } from '../../../../components/form_builder/form_item'
import { ownValues } from '../../../../components/form_builder/own_values'
import { type Filled, formPage } from '../../../../components/form_page/form_page'
import type { Traces } from '../../../../components/form_page/sending'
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
  readonly saved: { readonly sale?: Sales }
}

const traces: Traces<Sales> = {
  list: (context, _, sent) =>
    sent ? getSales(context, { ...listQuery(), customer_id: sent.customerId }) : getSalesList(context, listQuery()),
  isSent: (order, { money, finishedDate }) =>
    Number(order.money) === Number(money) && order.finishedDate?.startsWith(dateText(finishedDate as Date)) === true,
  change: (context, { id }, values) => updateSale(context, { ...values, id }),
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
  traces: ({ id }) => (id ? undefined : traces),
  save,
  saved: (_, { broadcast }) => broadcast(SaleAction.refreshList()),
  next: 'sale',
})

async function load(context: Context, { id }: OpenedWith) {
  const [taxed, settlement, customs, saved] = await Promise.all([
    getConfig(context, { module: 'order', section: 'taxed' }),
    getConfig(context, { module: 'order', section: 'settlement' }),
    getCustoms(context),
    id ? loadSaved(context, id) : {},
  ])
  return whole({ taxed, settlement, customs, saved })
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

async function save(context: Context, values: JsonMap, { id, edited, loaded, chosen, once }: Filled<Loaded>) {
  const { chooseCustomer, chooseProductSpecs, moneyCount } = chosen
  const { finishedDate, taxed, settlement } = loaded.saved.sale ?? {}
  const order = {
    ...(edited.length > 0 ? values : { finishedDate, taxed, settlement }),
    customerId: chooseCustomer.id,
    money: realText(moneyCount),
    goods: JSON.stringify(goodsOf(chooseProductSpecs)),
  }
  return id
    ? failure('修改失败', await updateSale(context, { ...order, id }))
    : failure('新增失败', await once(order, () => createSale(context, order)))
}
