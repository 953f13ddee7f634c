import { queryRep } from '../../../api/customer'
import { hasPermission } from '../../../common/permission'
import { toCustomerDetail } from '../../../common/routes'
import { PageFrame } from '../../../components/common_detail_edit/page_frame'
import { CustomerCardAction } from '../../../components/customer_card/action'
import { claim } from '../../../components/customer_card/claim'
import { PoolCard } from '../../../components/customer_card/pool_card'
import {
  initListPage,
  type ListPageState,
  listPage,
  type SearchSettings,
} from '../../../components/list_page/list_page'
import { ListRows } from '../../../components/list_page/list_view'
import { TopCommonSearch } from '../../../components/top_common_search/top_common_search'
import { actions, actionType } from '../../../framework/action'
import { component, effectOf, type ViewProps } from '../../../framework/component'
import type { Customer } from '../../../model/customer'

const CustomerSearchAction = actions('CustomerSearchAction', { refresh: actionType() })

const settings: SearchSettings<Customer> = {
  title: '客户查询',
  request: (context, fields) => queryRep(context, { ...fields, name: String(fields.name).trim() }),
  refresh: CustomerSearchAction.refresh,
  searchHint: '客户名称',
  dataIndex: 'assignedDate',
}

/** All customers of the company, by name. */
export const SearchPage = listPage(settings, {
  initState: initListPage<Customer>,
  buildEffect: effectOf((on, once) => {
    on(CustomerCardAction.itemTap, (context, { id, name }) => toCustomerDetail(context, id, 'public', { name }))
    once(CustomerCardAction.receive, async (context, id) => {
      if (await claim(context, '你确定要领取此客户吗', id)) void context.dispatch(CustomerSearchAction.refresh())
    })
  }),
  buildView: SearchView,
})

function SearchView(props: ViewProps<ListPageState<Customer>>) {
  const { state, context } = props
  const receivePermission = hasPermission(state, 'Receive Customer')
  const search = () => state.controller.callRefresh()
  return (
    <PageFrame
      context={context}
      title={settings.title}
      below={
        <TopCommonSearch
          searchHint={settings.searchHint}
          controller={state.searchController}
          onPressed={search}
          onEditingComplete={search}
        />
      }
    >
      <ListRows
        {...props}
        settings={settings}
        row={CustomerSearchItem}
        rowOf={(customer) => ({ key: customer.id ?? 0, customer, receivePermission })}
      />
    </PageFrame>
  )
}

interface ItemState {
  readonly key: number
  readonly customer: Customer
  readonly receivePermission: boolean
}

const CustomerSearchItem = component<ItemState>({
  buildView: ({ state: { customer, receivePermission }, dispatch }) => (
    <PoolCard customer={customer} receivePermission={receivePermission} dispatch={dispatch} />
  ),
})
