import { emptyList, type ListState, pagedList } from '../../src/common/paged_list'
import { CustomerCardAction } from '../../src/components/customer_card/action'
import { PagedList } from '../../src/components/refresh/paged_list'
import { actions, actionType } from '../../src/framework/action'
import { effectOf, page, reducerOf, type ViewProps } from '../../src/framework/component'
import { useWatch } from '../../src/framework/watchable'
import { Customer } from '../../src/model/customer'
import { type PagedAnswer, withPage } from '../../src/model/paged'
import { ClientAction } from '../../src/pages/customer/client_page/action'
import { CustomerRecordItem } from '../../src/pages/customer/client_page/item'
import { Dialog } from '../../src/toolkit/dialog'
import { NavigatorStack } from '../../src/toolkit/navigator/stack'
import { NavigatorView } from '../../src/toolkit/navigator/view'
import styles from './list.module.css'

// A customer list with a server of its own. The address may say how many customers there are (`total`) and how many
// come at once (`size`).
interface State extends ListState<Customer> {
  readonly isOffline: boolean
}

const ListAction = actions('ListAction', {
  refresh: actionType(),
  loadMore: actionType(),
  changeData: actionType<PagedAnswer<Customer>>(),
  changeOffline: actionType<boolean>(),
})

/** The pages that the server was asked for. */
const asked: string[] = []
const options = new URLSearchParams(location.search)
const total = Number(options.get('total') ?? 25)
const pageSize = Number(options.get('size') ?? 10)

const { _onRefreshList, _onGetList } = pagedList<State, Customer>({
  stateOf: (state) => state,
  fieldsOf: () => ({}),
  changeData: ListAction.changeData,
  async request({ state }, fields) {
    asked.push(String(fields.page))
    await new Promise((answer) => setTimeout(answer, 300))
    if (state.isOffline) return {}
    const page = Number(fields.page) - 1
    const count = Math.min(pageSize, total - page * pageSize)
    const lists = Array.from({ length: Math.max(0, count) }, (_, index) => customer(page * pageSize + index + 1))
    return { pagination: { page, pageSize, total }, lists }
  },
})

const customer = (id: number) =>
  Customer.fromJson({
    id,
    name: `${['杭州云栖', '宁波海曙', '上海浦江', '苏州工业园区'][id % 4]}第${id}${id % 7 ? '贸易有限公司' : '智能安防设备科技发展股份有限公司华东分公司'}`,
    assignedName: ['王芳', '李伟', '欧阳建国'][id % 3],
    assignedDate: `2024-03-${String((id % 28) + 1).padStart(2, '0')}`,
    statusName: '意向客户',
    contactedDay: 3,
    location: id % 5 ? `浙江省杭州市西湖区文三路${id}号创新大厦12楼` : '',
  })

function ListView({ state, dispatch }: ViewProps<State>) {
  const controller = useWatch(state.controller)
  return (
    <div className={styles.page}>
      <div className={styles.bar}>
        <button type="button" onClick={() => controller.callRefresh()}>
          搜索
        </button>
        <output aria-label="请求">{asked.join(' ')}</output>
        <label>
          <input
            type="checkbox"
            checked={state.isOffline}
            onChange={({ target }) => dispatch(ListAction.changeOffline(target.checked))}
          />
          断网
        </label>
      </div>
      <PagedList
        controller={controller}
        rows={state.lists.map((customer) => ({
          key: customer.id!,
          customer,
          communalPermission: true,
          contactsPermission: false,
        }))}
        row={CustomerRecordItem}
        header={state.pagination && <h2 className={styles.header}>共{state.pagination.total}位客户</h2>}
        onRefresh={() => dispatch(ListAction.refresh())}
        onLoadMore={() => dispatch(ListAction.loadMore())}
      />
    </div>
  )
}

const ListPage = page<State>({
  initState: () => ({ ...emptyList<Customer>(), isOffline: options.has('offline') }),
  buildEffect: effectOf((on) => {
    on(ListAction.refresh, _onRefreshList)
    on(ListAction.loadMore, _onGetList)
    on(CustomerCardAction.itemTap, ({ navigator }, { name }) =>
      navigator.push('loadUrl', { title: name ?? '', url: '' }),
    )
    on(ClientAction.communal, ({ navigator }) => {
      const question = { message: '丢回公海？', buttons: ['取消', '确定'] }
      navigator.show<number>((entry) => <Dialog entry={entry} {...question} />)
    })
  }),
  buildReducer: reducerOf((on, put) => {
    on(ListAction.changeData, withPage)
    on(ListAction.changeOffline, put('isOffline'))
  }),
  buildView: ListView,
})

const DetailPage = page<{ readonly name: string }>({
  initState: ({ title }) => ({ name: String(title) }),
  buildView: ({ state, context }) => (
    <button type="button" onClick={() => context.navigator.close()}>
      关闭{state.name}
    </button>
  ),
})

const pages = { list: ListPage, loadUrl: DetailPage }
const stack = new NavigatorStack({ load: async (name) => ({ name, page: pages[name as keyof typeof pages] }) })
void stack.startOver('list')

export default () => <NavigatorView stack={stack} />
