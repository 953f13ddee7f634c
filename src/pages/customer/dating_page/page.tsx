import { getDatingList, getSalesmanUser } from '../../../api/customer'
import { listPage } from '../../../components/list/list_page'
import type { CardProps } from '../../../components/list/list_part'
import type { CustomerDating } from '../../../model/customer_dating'
import { FollowUpCard } from '../follow_up_card'

/** What was done about all customers, the newest first. */
export const DatingPage = listPage('CustomerDating', {
  title: '跟进记录',
  request: getDatingList,
  searchHint: '客户名称、联系人、联系号码',
  sortList: [{ label: '跟进时间', value: 'created_at' }],
  filterConditions: [
    { type: 'select', title: '业务员', value: 'assignedTo', children: getSalesmanUser },
    { type: 'date', title: '跟进时间', value: 'date' },
  ],
  card: ({ item }: CardProps<CustomerDating>) => <FollowUpCard dating={item} subject={item.name} />,
})
