import { listPart } from '../../src/components/list/list_part'
import type { ListState } from '../../src/components/list/paging'
import { page } from '../../src/framework/component'
import { useWatch } from '../../src/framework/watchable'
import { GlobalAction } from '../../src/global_store/action'
import { GlobalStore } from '../../src/global_store/store'
import { Customer } from '../../src/model/customer'
import { UserInfo } from '../../src/model/user'
import { ClientCard } from '../../src/pages/customer/client_page/card'
import { routes } from '../../src/routes'
import { stage } from '../stage'
import styles from './list.module.css'

// A customer list with a server of its own. The address may say how many customers there are (`total`), how many come
// at once (`size`), and that there is no network at first (`offline`).

/** The pages that the server was asked for. */
const asked: string[] = []
const options = new URLSearchParams(location.search)
const total = Number(options.get('total') ?? 25)
const pageSize = Number(options.get('size') ?? 10)
let isOffline = options.has('offline')

const customers = listPart<Customer>('Customers', {
  async request(_, fields) {
    asked.push(String(fields.page))
    await new Promise((answer) => setTimeout(answer, 300))
    if (isOffline) return {}
    const page = Number(fields.page) - 1
    const count = Math.min(pageSize, total - page * pageSize)
    const lists = Array.from({ length: Math.max(0, count) }, (_, index) => customer(page * pageSize + index + 1))
    return { pagination: { page, pageSize, total }, lists }
  },
  card: ClientCard,
  open: ({ navigator }, { name }) => navigator.push('loadUrl', { title: name ?? '', url: '' }),
  frame: (rows, { state }) => (
    <div className={styles.page}>
      <Bar controller={state.controller} />
      {rows}
    </div>
  ),
})

function Bar({ controller }: Pick<ListState<Customer>, 'controller'>) {
  useWatch(controller)
  return (
    <div className={styles.bar}>
      <button type="button" onClick={() => controller.callRefresh()}>
        搜索
      </button>
      <output aria-label="请求">{asked.join(' ')}</output>
      <label>
        <input type="checkbox" defaultChecked={isOffline} onChange={({ target }) => (isOffline = target.checked)} />
        断网
      </label>
    </div>
  )
}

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

const DetailPage = page<{ readonly name: string }>({
  initState: ({ title }) => ({ name: String(title) }),
  buildView: ({ state, context }) => (
    <button type="button" onClick={() => context.navigator.close()}>
      关闭{state.name}
    </button>
  ),
})

GlobalStore.store.dispatch(GlobalAction.changePermissions(['Communal Customer']))
GlobalStore.store.dispatch(GlobalAction.changeUserInfo(UserInfo.fromJson({})))
Object.assign(routes, { loadUrl: async () => ({ name: 'detail', page: DetailPage }) })

export default stage(page({ initState: customers.initState, ...customers.component }))
