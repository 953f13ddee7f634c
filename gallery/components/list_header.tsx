import { PageFrame } from '../../src/components/common_detail_edit/page_frame'
import {
  emptyQuery,
  type FilterCondition,
  fieldsOf,
  type ListQueryState,
  type ListSettings,
  reduceQuery,
} from '../../src/components/list/list_query'
import { emptyList, type ListState } from '../../src/components/list/paging'
import { ListHeader } from '../../src/components/search/list_header'
import { actions, actionType } from '../../src/framework/action'
import { page, reducerOf, type ViewProps } from '../../src/framework/component'
import { customerHeader, expiries } from '../../src/pages/customer/customer_header'
import { textOf } from '../../src/service/form'
import { stage } from '../stage'

// The header of a list over the fields that it would ask the server by. The address may say like which list (`like`).
const options = (...labels: string[]) => labels.map((label, index) => ({ label, value: index + 1 }))
const select = (title: string, value: string, children: FilterCondition['children']): FilterCondition => ({
  type: 'select',
  title,
  value,
  children,
})
const date = (title: string, value: string): FilterCondition => ({ type: 'date', title, value })

const salesmen = options(
  '王芳',
  '欧阳建国',
  '阿卜杜热合曼·买买提（华东大区重点行业客户部）',
  ...Array.from({ length: 40 }, (_, index) => `业务员${index + 4}`),
)

const tree = [
  {
    label: '安防设备',
    value: 3,
    children: [
      { label: '摄像机', value: 11, children: [] },
      { label: '智能门禁与楼宇对讲一体化解决方案', value: 17, children: options('指纹', '人脸') },
    ],
  },
  { label: '办公用品', value: 4 },
]

const lists: Readonly<Record<string, ListSettings & Pick<ListQueryState, 'filterConditions'>>> = {
  customer: {
    ...customerHeader({ statuses: 'statusList', canExpire: true }),
    filterConditions: [
      select('状态', 'status', options('潜在客户', '意向客户', '已签约')),
      select('业务员', 'assignedTo', salesmen),
      select('即将过期', 'date', expiries),
      date('创建时间', 'createdDate'),
      date('领取时间', 'assignedDate'),
      date('跟进时间', 'contactedDate'),
    ],
  },
  product: {
    searchHint: '产品名称、SKU',
    sortList: [
      { label: '默认', value: 'id' },
      { label: '创建日期', value: 'created_at' },
    ],
    filterConditions: [{ type: 'category', title: '分类', value: 'category', children: tree }],
  },
}

interface State extends ListQueryState, ListState<never> {
  readonly requests: readonly string[]
}

const ask = actionType<string>()
actions('GalleryAction', { ask })

const reduceRequests = reducerOf<State>((on) =>
  on(ask, ({ requests }, request) => ({ requests: [request, ...requests] })),
)

const like = new URLSearchParams(location.search).get('like') ?? 'customer'
const settings = lists[like]

function ListView({ state, dispatch, context }: ViewProps<State>) {
  const onSearch = () => {
    const fields = Object.entries(fieldsOf(settings)(context.state))
    void dispatch(ask(fields.map(([name, value]) => `${name}=${textOf(value)}`).join('\n')))
  }
  return (
    <PageFrame context={context} title="我的客户">
      <ListHeader settings={settings} state={state} dispatch={dispatch} onSearch={onSearch}>
        <ol aria-label="请求">
          {state.requests.map((request, index) => (
            <li key={index} style={{ whiteSpace: 'pre-wrap' }}>
              {request}
            </li>
          ))}
        </ol>
      </ListHeader>
    </PageFrame>
  )
}

const ListPage = page<State>({
  initState: () => ({ ...emptyList<never>(), ...emptyQuery(settings.filterConditions), requests: [] }),
  buildReducer: (state, action) => reduceRequests(reduceQuery(state, action), action),
  buildView: ListView,
})

export default stage(ListPage)
