import { getPublic } from '../../../api/customer'
import { hasPermission } from '../../../common/permission'
import { showToastMessage } from '../../../common/toast'
import { chooseOption } from '../../../components/common_select/common_select'
import { ListPageAction, listPage } from '../../../components/list_page/list_page'
import { ListView } from '../../../components/list_page/list_view'
import { initSelection, reduceSelection, type SelectionState } from '../../../components/list_page/selection'
import type { ViewProps } from '../../../framework/component'
import type { Customer } from '../../../model/customer'
import { Button } from '../../../toolkit/controls/button'
import { customerList } from '../customer_list'
import { CustomerPublicAction, PublicAction } from './action'
import { buildEffect } from './effect'
import { CustomerPublicItem } from './item'

const settings = customerList({
  title: '公共客户',
  request: getPublic,
  refresh: CustomerPublicAction.refresh,
  statuses: 'statusList',
  canExpire: false,
})

/** The customers that nobody takes care of. */
export const PublicPage = listPage(settings, {
  initState: initSelection<Customer>,
  buildEffect,
  buildReducer: reduceSelection(),
  buildView: PublicView,
})

function PublicView(props: ViewProps<SelectionState<Customer>>) {
  const { selectItems } = props.state
  const receivePermission = hasPermission(props.state, 'Receive Customer')
  return (
    <ListView
      {...props}
      settings={settings}
      row={CustomerPublicItem}
      rowOf={(customer) => ({
        key: customer.id ?? 0,
        customer,
        receivePermission,
        isSelected: selectItems.includes(customer.id ?? 0),
      })}
      bottom={receivePermission && <Claiming {...props} />}
    />
  )
}

/** What can be done with the ticked customers. */
function Claiming({ dispatch, context }: ViewProps<SelectionState<Customer>>) {
  const withSelected = (act: () => unknown) => () =>
    context.state.selectItems.length > 0 ? act() : showToastMessage('请先选择客户')

  async function assign() {
    await dispatch(ListPageAction.getOptions())
    const users = context.state.options?.users ?? []
    if (users.length === 0) return showToastMessage('请重试！')
    const names = users.map(({ label }) => ({ label: String(label) }))
    const chosen = await chooseOption(context.navigator, '业务员', names)
    if (chosen !== undefined) return dispatch(PublicAction.assign(users[chosen].value))
  }

  return (
    <>
      <Button onClick={withSelected(() => dispatch(PublicAction.receive()))}>认领</Button>
      <Button onClick={withSelected(assign)}>分配</Button>
    </>
  )
}
