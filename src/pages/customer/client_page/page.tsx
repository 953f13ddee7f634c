import { getClient } from '../../../api/customer'
import { CustomerRecordListAction } from '../../../common/broadcasts'
import { toCustomerAdd, toCustomerDetail } from '../../../common/routes'
import { listPage } from '../../../components/list/list_page'
import { customerHeader, expiries } from '../customer_header'
import { ClientCard } from './card'

/** The customers of the signed-in user. */
export const ClientPage = listPage('Client', {
  ...customerHeader({ statuses: 'statusList', canExpire: true }),
  title: '我的客户',
  request: getClient,
  refresh: CustomerRecordListAction.refresh,
  card: ClientCard,
  open: (context, customer) => toCustomerDetail(context, customer, 'client'),
  add: { text: '新增客户', permission: 'Create Customer', open: toCustomerAdd },
  // The home board opens the list of those who are about to fall back into the pool.
  preset: ({ three, seven }) => {
    const expiry = three === true ? 1 : seven === true ? 2 : 0
    return expiry > 0 ? { searchParams: { date: expiries[expiry].value }, selectIndex: { date: expiry } } : {}
  },
})
