import { transferCustomer } from '../../../api/customer'
import { confirm } from '../../../common/alerts'
import { showAnswer } from '../../../common/answers'
import { toCustomerDetail } from '../../../common/routes'
import { CustomerCardAction } from '../../../components/customer_card/action'
import { claim } from '../../../components/customer_card/claim'
import { removeUnseen, SelectionAction, type SelectionState } from '../../../components/list_page/selection'
import { LoadingPage } from '../../../components/loading_page/loading_page'
import { type Context, effectOf } from '../../../framework/component'
import type { Customer } from '../../../model/customer'
import { CustomerPublicAction, PublicAction } from './action'

type PublicState = SelectionState<Customer>

export const buildEffect = effectOf<PublicState>((on, once) => {
  on(CustomerCardAction.itemTap, (context, { id, name }) => toCustomerDetail(context, id, 'public', { name }))
  once(CustomerCardAction.receive, async (context, id) => {
    if (await claim(context, '你确定要领取此客户吗', id)) startAnew(context)
  })
  once(PublicAction.receive, async (context) => {
    const isClaimed = await claim(context, '你确定要认领该客户吗?', context.state.selectItems)
    if (isClaimed) startAnew(context)
    else if (isClaimed === false) await removeUnseen(context, CustomerPublicAction.refresh)
  })
  once(PublicAction.assign, _onAssign)
})

async function _onAssign(context: Context<PublicState>, salesperson: unknown) {
  if (!(Number(salesperson) > 0)) return
  const question = { title: '分配客户', message: '确定要分配客户吗？', buttons: ['确定', '取消'] }
  if (!(await confirm(context, question))) return
  const loading = new LoadingPage(context)
  loading.show()
  const value = { assignedto: salesperson, desc: '手机操作分配' }
  const answer = await transferCustomer(context, { ids: context.state.selectItems, value }).finally(() =>
    loading.close(),
  )
  showAnswer(answer)
  if (answer?.status === 'success') startAnew(context)
  else await removeUnseen(context, CustomerPublicAction.refresh)
}

function startAnew(context: Context<PublicState>) {
  void context.dispatch(SelectionAction.removeSelectItems(context.state.selectItems))
  void context.dispatch(CustomerPublicAction.refresh())
}
