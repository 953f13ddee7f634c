import { getClient } from '../../../api/customer'
import { hasPermission } from '../../../common/permission'
import { toCustomerAdd } from '../../../common/routes'
import { initListPage, type ListPageState, listPage } from '../../../components/list_page/list_page'
import { ListView } from '../../../components/list_page/list_view'
import type { ViewProps } from '../../../framework/component'
import type { Arguments } from '../../../framework/navigator'
import type { Customer } from '../../../model/customer'
import { Button } from '../../../toolkit/controls/button'
import { customerList, expiries } from '../customer_list'
import { CustomerRecordListAction } from './action'
import { buildEffect } from './effect'
import { CustomerRecordItem } from './item'

const settings = customerList({
  title: '我的客户',
  request: getClient,
  refresh: CustomerRecordListAction.refresh,
  statuses: 'statusList',
  canExpire: true,
})

/** The customers of the signed-in user. */
export const ClientPage = listPage(settings, { initState, buildEffect, buildView: ClientView })

/** The home board opens the list of those who are about to fall back into the pool. */
function initState({ three, seven }: Arguments): ListPageState<Customer> {
  const state = initListPage<Customer>()
  const expiry = three === true ? 1 : seven === true ? 2 : 0
  if (expiry === 0) return state
  return { ...state, searchParams: { date: expiries[expiry].value }, selectIndex: { date: expiry } }
}

function ClientView(props: ViewProps<ListPageState<Customer>>) {
  const { state, dispatch, context } = props
  const communalPermission = hasPermission(state, 'Communal Customer')
  const contactsPermission = hasPermission(state, 'View Contact')
  const refresh = () => dispatch(CustomerRecordListAction.refresh())

  return (
    <ListView
      {...props}
      settings={settings}
      row={CustomerRecordItem}
      rowOf={(customer) => ({ key: customer.id ?? 0, customer, communalPermission, contactsPermission })}
      bottom={
        hasPermission(state, 'Create Customer') && (
          <Button onClick={() => toCustomerAdd(context, { refresh })}>新增客户</Button>
        )
      }
    />
  )
}
