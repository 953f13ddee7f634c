import { getSalesmanUser, getStatus } from '../../api/customer'
import type { Header } from '../../components/list/list_page'

interface Differences {
  /** The name of the states that these customers can be in. */
  readonly statuses: 'statusList' | 'signStatusList'
  /** Whether these customers can fall back into the pool. */
  readonly canExpire: boolean
}

/** Customers are searched by name, sorted by three dates and filtered by much the same in each of their lists. */
export const customerHeader = ({ statuses, canExpire }: Differences): Header => ({
  searchHint: '客户名称',
  dataIndex: 'assignedDate',
  sortList: [
    { label: '认领时间', value: 'assignedDate' },
    { label: '最后联系', value: 'contactedDate' },
    { label: '创建时间', value: 'created_at' },
  ],
  filterConditions: [
    {
      type: 'select',
      title: '状态',
      value: 'status',
      children: (context) => getStatus(context, { module: 'customer', section: statuses }),
    },
    { type: 'select', title: '业务员', value: 'assignedTo', children: getSalesmanUser },
    ...(canExpire ? [{ type: 'select', title: '即将过期', value: 'date', children: expiries } as const] : []),
    { type: 'date', title: '创建时间', value: 'createdDate' },
    { type: 'date', title: '领取时间', value: 'assignedDate' },
    { type: 'date', title: '跟进时间', value: 'contactedDate' },
  ],
})

/** Within how many days a customer falls back into the pool. */
export const expiries = [
  { value: '', label: '无' },
  { value: '3', label: '3天过期' },
  { value: '7', label: '7天过期' },
]
