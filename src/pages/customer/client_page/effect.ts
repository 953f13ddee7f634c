import { intoCommunal } from '../../../api/customer'
import { confirm } from '../../../common/alerts'
import { showAnswer } from '../../../common/answers'
import { toCustomerDetail } from '../../../common/routes'
import { CustomerCardAction } from '../../../components/customer_card/action'
import { callContact } from '../../../components/customer_card/call_contact'
import { type Context, effectOf } from '../../../framework/component'
import type { Customer } from '../../../model/customer'
import { ClientAction, CustomerRecordListAction } from './action'

export const buildEffect = effectOf((on, once) => {
  on(CustomerCardAction.itemTap, _onItemTap)
  on(CustomerCardAction.callPhone, callContact)
  once(ClientAction.communal, _communal)
})

function _onItemTap(context: Context, { id, name }: Customer) {
  const refresh = () => context.dispatch(CustomerRecordListAction.refresh())
  toCustomerDetail(context, id, 'client', { name, refresh })
}

async function _communal(context: Context, id: Customer['id']) {
  const message = '你确定要将此客户丢回公海吗？'
  if (!(await confirm(context, { title: '丢回公海', message, buttons: ['取消', '确定'] }))) return
  const answer = await intoCommunal(context, { ids: id })
  if (answer?.status === 'success') void context.dispatch(CustomerRecordListAction.refresh())
  else showAnswer(answer)
}
