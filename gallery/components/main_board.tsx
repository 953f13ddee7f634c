import { createApp } from '../../src/app'
import { page } from '../../src/framework/component'
import type { Arguments } from '../../src/framework/navigator'
import { GlobalAction } from '../../src/global_store/action'
import { GlobalStore } from '../../src/global_store/store'
import { Menu } from '../../src/model/user'
import { routes } from '../../src/routes'

// The app with the main board as its first screen, for a user who signed in earlier. The screens that it opens only
// say what they were opened with. With `menus` in the address the drawer has some.
const standIn = (route: string) => async () => ({
  name: route,
  page: page({
    initState: (args: Arguments) => ({ args }),
    buildView: ({ state }) => (
      <p>
        {route} {JSON.stringify(state.args)}
      </p>
    ),
  }),
})

Object.assign(routes, { splash: routes.main })
for (const route of ['bulletinDetail', 'customerSearch', 'customerClient', 'setting']) {
  Object.assign(routes, { [route]: standIn(route) })
}

if (location.search.includes('menus')) {
  const menus = [
    {
      label: '客户管理',
      children: [
        { title: '我的客户', route: 'customerClient' },
        { title: '更新的功能', route: 'unheardOf' },
      ],
    },
    { label: '统计分析', children: [{ title: '业务看板', route: 'main' }] },
  ]
  GlobalStore.store.dispatch(GlobalAction.changeMenus(menus.map(Menu.fromJson)))
}

const app = createApp()
export default () => app
