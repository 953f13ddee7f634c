import { getStatus } from '../../../../api/customer'
import { getSalesList, getUser } from '../../../../api/sales'
import { SaleAction } from '../../../../common/broadcasts'
import { toSaleDetail } from '../../../../common/routes'
import { listPage } from '../../../../components/list/list_page'
import type { CardProps } from '../../../../components/list/list_part'
import { OrderCard } from '../../../../components/record_cards/order_card'
import type { Sales } from '../../../../model/sales'

/** The sales orders of the company. */
export const SalePage = listPage('Sale', {
  title: '销售订单',
  request: getSalesList,
  refresh: SaleAction.refreshList,
  searchHint: '客户名称、订单号',
  sortList: [
    { label: '默认', value: 'id' },
    { label: '交付日期', value: 'finishedDate' },
    { label: '录入时间', value: 'created_at' },
  ],
  filterHeight: 240,
  filterConditions: [
    { type: 'select', title: '业务员', value: 'assignedTo', children: getUser },
    {
      type: 'select',
      title: '状态',
      value: 'status',
      children: (context) => getStatus(context, { module: 'porder', section: 'orderStatusList' }),
    },
    { type: 'date', title: '时间', value: 'finishedDate' },
  ],
  card: ({ item, open }: CardProps<Sales>) => <OrderCard order={item} onTap={open} />,
  open: (context, { id }) => toSaleDetail(context, id),
  add: {
    text: '新增销售单',
    permission: 'Create Sales',
    open: ({ navigator }) => navigator.push('createSale'),
  },
})
