import { getPublic, transferCustomer } from '../../../api/customer'
import { confirm } from '../../../common/alerts'
import { showAnswer } from '../../../common/answers'
import { toCustomerDetail } from '../../../common/routes'
import { showToastMessage } from '../../../common/toast'
import { chooseOption } from '../../../components/common_select/common_select'
import { claim } from '../../../components/customer_card/claim'
import { PoolCard } from '../../../components/customer_card/pool_card'
import type { Choices } from '../../../components/list/choices'
import { type ListPageState, listPage } from '../../../components/list/list_page'
import type { CardProps } from '../../../components/list/list_part'
import { type Ticked, TickMark } from '../../../components/list/ticks'
import { LoadingPage } from '../../../components/loading_page/loading_page'
import type { Context } from '../../../framework/component'
import type { Customer } from '../../../model/customer'
import { customerHeader } from '../customer_list'
import { CustomerPublicAction } from './action'

/** The customers that nobody takes care of. */
export const PublicPage = listPage('Public', {
  ...customerHeader({ statuses: 'statusList', canExpire: false }),
  title: '公共客户',
  request: getPublic,
  refresh: CustomerPublicAction.refresh,
  card: PublicCard,
  open: (context, { id, name }) => toCustomerDetail(context, id, 'public', { name }),
  ticks: {
    permission: 'Receive Customer',
    hint: '请先选择客户',
    buttons: { 认领: (context, ids) => claim(context, '你确定要认领该客户吗?', ids), 分配: assign },
  },
})

function PublicCard({ isTicked, ...card }: CardProps<Customer> & Ticked) {
  return (
    <PoolCard {...card} nameLines={3}>
      <TickMark item={card.item} isTicked={isTicked} context={card.context} />
    </PoolCard>
  )
}

/** Gives customers to a salesperson. */
async function assign(context: Context<ListPageState<Customer>>, ids: readonly number[]) {
  const { children: salesmen } = context.state.filterConditions.find(({ value }) => value === 'assignedTo')!
  const users = (await (salesmen as Choices).load(context)) ?? []
  if (users.length === 0) return void showToastMessage('请重试！')
  const names = users.map(({ label }) => ({ label: String(label) }))
  const chosen = await chooseOption(context.navigator, '业务员', names)
  const salesperson = chosen === undefined ? 0 : users[chosen].value
  if (!(Number(salesperson) > 0)) return
  const question = { title: '分配客户', message: '确定要分配客户吗？', buttons: ['确定', '取消'] }
  if (!(await confirm(context, question))) return
  const loading = new LoadingPage(context)
  loading.show()
  const value = { assignedto: salesperson, desc: '手机操作分配' }
  const answer = await transferCustomer(context, { ids, value }).finally(() => loading.close())
  showAnswer(answer)
  return answer?.status === 'success'
}
