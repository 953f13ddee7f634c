import { getSignings } from '../../../api/customer'
import { CustomerSigningListAction } from '../../../common/broadcasts'
import { toCustomerDetail } from '../../../common/routes'
import { listPage } from '../../../components/list/list_page'
import type { CardProps } from '../../../components/list/list_part'
import type { Customer } from '../../../model/customer'
import { CustomerCard } from '../customer_card'
import { customerHeader } from '../customer_header'

/** The customers that have signed a contract. */
export const SigningPage = listPage('Signing', {
  ...customerHeader({ statuses: 'signStatusList', canExpire: true }),
  title: '合作客户',
  request: getSignings,
  refresh: CustomerSigningListAction.refresh,
  card: SigningCard,
  open: (context, customer) => void toCustomerDetail(context, customer, 'signing'),
})

function SigningCard(props: CardProps<Customer>) {
  const { followStatusName, followStatusColor, statusName, statusColor } = props.item
  const status = followStatusName
    ? { name: followStatusName, color: followStatusColor }
    : { name: statusName, color: statusColor }
  return <CustomerCard {...props} status={status} addressLines={3} />
}
