import { getSignings } from '../../../api/customer'
import { hasPermission } from '../../../common/permission'
import { toCustomerDetail } from '../../../common/routes'
import { CustomerCardAction } from '../../../components/customer_card/action'
import { callContact } from '../../../components/customer_card/call_contact'
import { CustomerCard } from '../../../components/customer_card/customer_card'
import { initListPage, type ListPageState, listPage } from '../../../components/list_page/list_page'
import { ListView } from '../../../components/list_page/list_view'
import { component, effectOf, type ViewProps } from '../../../framework/component'
import type { Customer } from '../../../model/customer'
import { customerList } from '../customer_list'
import { CustomerSigningListAction } from './action'

const settings = customerList({
  title: '合作客户',
  request: getSignings,
  refresh: CustomerSigningListAction.refresh,
  statuses: 'signStatusList',
  canExpire: true,
})

/** The customers that have signed a contract. */
export const SigningPage = listPage(settings, {
  initState: initListPage<Customer>,
  buildEffect: effectOf((on) => {
    on(CustomerCardAction.itemTap, (context, { id, name }) => toCustomerDetail(context, id, 'signing', { name }))
    on(CustomerCardAction.callPhone, callContact)
  }),
  buildView: SigningView,
})

function SigningView(props: ViewProps<ListPageState<Customer>>) {
  const contactsPermission = hasPermission(props.state, 'View Contact')
  return (
    <ListView
      {...props}
      settings={settings}
      row={CustomerSigningItem}
      rowOf={(customer) => ({ key: customer.id ?? 0, customer, contactsPermission })}
    />
  )
}

interface ItemState {
  readonly key: number
  readonly customer: Customer
  readonly contactsPermission: boolean
}

const CustomerSigningItem = component<ItemState>({
  buildView: ({ state: { customer, contactsPermission }, dispatch }) => {
    const { followStatusName, followStatusColor, statusName, statusColor } = customer
    return (
      <CustomerCard
        customer={customer}
        status={
          followStatusName
            ? { name: followStatusName, color: followStatusColor }
            : { name: statusName, color: statusColor }
        }
        contactsPermission={contactsPermission}
        addressLines={3}
        dispatch={dispatch}
      />
    )
  },
})
