import { getCustomer, getSigning } from '../../../../../api/customer'
import { PageFrame } from '../../../../../components/common_detail_edit/page_frame'
import { type CardProps, listPart } from '../../../../../components/list/list_part'
import { Lifecycle } from '../../../../../framework/action'
import { type Context, effectOf, joinEffects, page } from '../../../../../framework/component'
import type { Arguments } from '../../../../../framework/navigator'
import { listQuery } from '../../../../../model/paged'
import { type JsonMap, shown } from '../../../../../model/record'
import { SaleGlobalAction } from '../../../../../saleGlobal_store/action'
import { SaleGlobalStore, useChosen } from '../../../../../saleGlobal_store/store'
import { Button } from '../../../../../toolkit/controls/button'
import { ChoiceMark } from '../choice_mark'
import styles from '../choosers.module.css'

const customers = listPart('SaleCustomers', {
  init: ({ type }: Arguments) => ({ type }),
  request: (context: Context, { type, ...fields }: JsonMap) =>
    (type === 'signing' ? getSigning : getCustomer)(context, fields),
  fields: ({ type }) => ({ ...listQuery(), type }),
  search: { hint: '客户名称', field: 'name' },
  card: CustomerChoice,
  frame: (rows, { context }) => (
    <PageFrame
      context={context}
      title="客户列表"
      bottom={<Button onClick={() => context.navigator.close()}>选择</Button>}
    >
      {rows}
    </PageFrame>
  ),
})

const choose = (customer: JsonMap) =>
  SaleGlobalStore.saleStore.dispatch(SaleGlobalAction.changeChooseCustomer(customer))

/** One customer, or none, for the form that opened the screen. Every visit starts with none. */
export const CustomerListPage = page({
  ...customers.component,
  initState: customers.initState,
  buildEffect: joinEffects(
    customers.component.buildEffect,
    effectOf((on) => on(Lifecycle.init, () => choose({}))),
  ),
})

function CustomerChoice({ item }: CardProps<JsonMap>) {
  const isChosen = useChosen(({ chooseCustomer: { id } }) => id !== undefined && id === item.id)
  const name = shown(item.name)
  return (
    <article className={styles.row}>
      <ChoiceMark name={name} isChosen={isChosen} onClick={() => choose(isChosen ? {} : item)} />
      <span>{name}</span>
    </article>
  )
}
