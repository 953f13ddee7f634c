import { listPart } from '../../src/components/list/list_part'
import { page, slotsOf } from '../../src/framework/component'
import { Slot } from '../../src/framework/view'
import { NavigatorStack } from '../../src/toolkit/navigator/stack'
import { NavigatorView } from '../../src/toolkit/navigator/view'
import { PageController } from '../../src/toolkit/pager/page_controller'
import { PinnedTabs } from '../../src/toolkit/tabs/pinned_tabs'

// A long list, a short one, one that is empty, and a text, under one header. The address may say that the header
// returns at the first scroll back (`floating`) and that tabs are built anew (`rebuilt`).
const totals = { 跟进: 45, 合同: 3, 订单: 0 }
const titles = [...Object.keys(totals), '详情']
const options = new URLSearchParams(location.search)

interface Item {
  readonly id: number
  readonly text: string
}

/** What the server was asked for. */
const asked: string[] = []

const listOf = (title: string, total: number) =>
  listPart<Item>(title, {
    async request(_, fields) {
      asked.push(`${title}${fields.page}`)
      await new Promise((answer) => setTimeout(answer, 200))
      const page = Number(fields.page) - 1
      const ids = Array.from({ length: Math.min(15, total - page * 15) }, (_, index) => page * 15 + index + 1)
      return { pagination: { page, pageSize: 15, total }, lists: ids.map((id) => ({ id, text: `${title}第${id}条` })) }
    },
    card: ({ item }) => (
      <p style={{ margin: '0 0 1px', padding: '36px 16px', background: 'var(--sheet)' }}>{item.text}</p>
    ),
  })

const lists = Object.entries(totals).map(([title, total]) => ({ title, ...listOf(title, total) }))

type State = Readonly<Record<string, ReturnType<(typeof lists)[0]['initState']>>> & { readonly tabs: PageController }

const { slot, field } = slotsOf<State>()
const slots = Object.fromEntries(lists.map(({ title, component }) => [title, slot(component, field(title))]))

const DetailPage = page<State>({
  initState: (args) =>
    ({
      ...Object.fromEntries(lists.map(({ title, initState }) => [title, initState(args)])),
      tabs: new PageController(),
    }) as State,
  slots,
  buildView: ({ state, context }) => (
    <main style={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <PinnedTabs
        controller={state.tabs}
        titles={titles}
        isFloating={options.has('floating')}
        isRebuilt={options.has('rebuilt')}
        header={
          <div style={{ height: 300, padding: 16 }}>
            <h2>杭州禾木智能设备有限公司</h2>
            <output aria-label="请求">{asked.join(' ')}</output>
          </div>
        }
      >
        {(tab) => (tab < 3 ? <Slot of={slots[titles[tab]]} /> : <p>编号：42</p>)}
      </PinnedTabs>
      <button type="button" onClick={() => context.navigator.push('setting')}>
        操作
      </button>
    </main>
  ),
})

const OtherPage = page<object>({
  initState: () => ({}),
  buildView: ({ context }) => (
    <button type="button" onClick={() => context.navigator.close()}>
      关闭
    </button>
  ),
})

const pages = { main: DetailPage, setting: OtherPage }
const stack = new NavigatorStack({ load: async (name) => ({ name, page: pages[name as keyof typeof pages] }) })
void stack.startOver('main')

export default () => <NavigatorView stack={stack} />
