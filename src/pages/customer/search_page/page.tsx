import { queryRep } from '../../../api/customer'
import { CustomerPublicAction } from '../../../common/broadcasts'
import { toCustomerDetail } from '../../../common/routes'
import { listPage } from '../../../components/list/list_page'
import { listQuery } from '../../../model/paged'
import { PoolCard } from '../pool_card'

/** All customers of the company, by name. */
export const SearchPage = listPage('CustomerSearch', {
  title: '客户查询',
  request: queryRep,
  refresh: CustomerPublicAction.refresh,
  fields: () => listQuery('assignedDate'),
  search: { hint: '客户名称', field: 'name' },
  card: PoolCard,
  open: (context, customer) => void toCustomerDetail(context, customer, 'public'),
})
