import { createElement } from 'react'
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test, vi } from 'vitest'
import { withSampleCompany } from '../api/testing'
import type { Permission } from '../common/permission'
import type { ListState } from '../components/list/paging'
import type { AnyPage, Page } from '../framework/component'
import type { Navigator } from '../framework/navigator'
import { PageStore } from '../framework/page_store'
import { PageView } from '../framework/view'
import { GlobalAction } from '../global_store/action'
import { GlobalStore } from '../global_store/store'
import { UserInfo } from '../model/user'
import { ContractAllotPage, ContractPage } from './contract_page/list_page/page'
import { ClientPage } from './customer/client_page/page'
import { PublicPage } from './customer/public_page/page'
import { SearchPage } from './customer/search_page/page'
import { SalePage } from './sale_page/commponents/saleList/page'

// React draws on plain Node, too, but for the hook that watches a store.
vi.mock('react', async (load) => ({
  ...(await load<typeof import('react')>()),
  useSyncExternalStore: (_: unknown, look: () => unknown) => look(),
}))

withSampleCompany()

const buttons: readonly [right: Permission, button: string, page: AnyPage][] = [
  ['View Contact', 'aria-label="联系', ClientPage],
  ['Create Customer', '>新增客户</button>', ClientPage],
  ['Receive Customer', '>认领</button>', PublicPage],
  ['Receive Customer', '>认领</button>', SearchPage],
  ['Create Contract', '>新建</button>', ContractPage],
  ['Distribute Contract', '>分配</button>', ContractAllotPage],
  ['Create Sales', '>新增销售单</button>', SalePage],
]

test.each(buttons)('the right "%s" brings %s, and no other right does', async (right, button, page) => {
  const store = new PageStore(page as Page<ListState<unknown>>, {}, {} as Navigator)
  store.start()
  await expect.poll(() => store.root.state.lists).not.toEqual([])
  GlobalStore.store.dispatch(GlobalAction.changeUserInfo(UserInfo.fromJson({})))
  const others = buttons.map(([each]) => each).filter((each) => each !== right)
  const [seen, unseen] = [[right], others].map((permissions) => {
    GlobalStore.store.dispatch(GlobalAction.changePermissions(permissions))
    return renderToStaticMarkup(createElement(PageView, { store: store as PageStore }))
  })
  expect(seen).toContain(button)
  expect(unseen).not.toContain(button)
  store.close()
})
