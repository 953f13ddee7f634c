import { getPublic, getSalesmanUser, transferCustomer } from '../../../api/customer'
import { CustomerPublicAction } from '../../../common/broadcasts'
import { toCustomerDetail } from '../../../common/routes'
import { handOver } from '../../../components/list/hand_over'
import { listPage } from '../../../components/list/list_page'
import type { CardProps } from '../../../components/list/list_part'
import { TickAction, TickMark } from '../../../components/list/ticks'
import type { Customer } from '../../../model/customer'
import { claim } from '../claim'
import { customerHeader } from '../customer_header'
import { PoolCard } from '../pool_card'

/** The customers that nobody takes care of. */
export const PublicPage = listPage('Public', {
  ...customerHeader({ statuses: 'statusList', canExpire: false }),
  title: '公共客户',
  request: getPublic,
  refresh: CustomerPublicAction.refresh,
  card: PublicCard,
  open: (context, customer) => void toCustomerDetail(context, customer, 'public'),
  ticks: {
    permission: 'Receive Customer',
    hint: '请先选择客户',
    repeatable: '认领',
    buttons: {
      认领: (context, ids, done) =>
        claim(context, ids.length > 1 ? `你确定要认领这${ids.length}位客户吗?` : '你确定要认领该客户吗?', ids, done),
      分配: handOver({
        users: getSalesmanUser,
        title: '分配客户',
        question: (count) => (count > 1 ? `确定要分配这${count}位客户吗？` : '确定要分配客户吗？'),
        change: (assignedto, ids) => [transferCustomer, { ids, value: { assignedto, desc: '手机操作分配' } }],
      }),
    },
  },
})

function PublicCard(card: CardProps<Customer>) {
  return (
    <PoolCard {...card} onClaimed={() => card.context.dispatch(TickAction.keep([]))} nameLines={3}>
      <TickMark {...card} />
    </PoolCard>
  )
}
