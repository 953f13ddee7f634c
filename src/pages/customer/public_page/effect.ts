import { transferCustomer } from '../../../api/customer'
import { confirm } from '../../../common/alerts'
import { onceFor, showAnswer } from '../../../common/answers'
import { toCustomerDetail } from '../../../common/routes'
import { CustomerCardAction } from '../../../components/customer_card/action'
import { claim } from '../../../components/customer_card/claim'
import { LoadingPage } from '../../../components/loading_page/loading_page'
import { type Context, effectOf } from '../../../framework/component'
import { CustomerPublicAction, PublicAction } from './action'
import type { PublicState } from './state'

export const buildEffect = effectOf<PublicState>((on) => {
  on(CustomerCardAction.itemTap, (context, { id, name }) => toCustomerDetail(context, id, 'public', { name }))
  on(
    CustomerCardAction.receive,
    onceFor(async (context, id) => {
      if (await claim(context, '你确定要领取此客户吗', id)) startAnew(context)
    }),
  )
  on(
    PublicAction.receive,
    onceFor(async (context) => {
      if (await claim(context, '你确定要认领该客户吗?', context.state.selectItems)) startAnew(context)
    }),
  )
  on(PublicAction.assign, _onAssign)
})

async function _onAssign(context: Context<PublicState>, salesperson: unknown) {
  const question = { title: '分配客户', message: '确定要分配客户吗？', buttons: ['确定', '取消'] }
  if (!(await confirm(context, question))) return
  const loading = new LoadingPage(context)
  loading.show()
  const value = { assignedto: salesperson, desc: '手机操作分配' }
  const answer = await transferCustomer(context, { ids: context.state.selectItems, value }).finally(() =>
    loading.close(),
  )
  showAnswer(answer)
  if (answer.status === 'success') startAnew(context)
}

function startAnew(context: Context) {
  void context.dispatch(PublicAction.removeSelectItems())
  void context.dispatch(CustomerPublicAction.refresh())
}
