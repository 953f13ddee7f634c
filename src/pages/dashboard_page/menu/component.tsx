import { getMyMenus } from '../../../api/logined_info'
import { Loader } from '../../../components/waiting_panel/loader'
import { WaitingPanel } from '../../../components/waiting_panel/waiting_panel'
import { actions, actionType, Lifecycle } from '../../../framework/action'
import { type Context, component, effectOf, reducerOf, type ViewProps } from '../../../framework/component'
import type { Menu } from '../../../model/user'
import { MenuGrid } from '../menu_grid'
import styles from './component.module.css'

const MenuAction = actions('MenuAction', {
  getMenus: actionType(),
  changeMenus: actionType<readonly Menu[]>(),
})

export const initState = () => ({
  menus: [] as readonly Menu[],
  loader: new Loader(),
})

type MenuState = Readonly<ReturnType<typeof initState>>

/** The tab "CRM": the menus of the server, each item a screen. */
export const MenuComponent = component<MenuState>({
  buildEffect: effectOf((on) => {
    on(Lifecycle.init, _onGetMenus)
    on(MenuAction.getMenus, _onGetMenus)
  }),
  buildReducer: reducerOf((on, put) => on(MenuAction.changeMenus, put('menus'))),
  buildView: MenuView,
})

function _onGetMenus(context: Context<MenuState>) {
  const { menus, loader } = context.state
  if (menus.length > 0) return
  return loader.run(async () => {
    const answer = await getMyMenus(context, { type: 'crmMenu' })
    if (answer) void context.dispatch(MenuAction.changeMenus(answer))
  })
}

function MenuView({ state: { menus, loader }, dispatch }: ViewProps<MenuState>) {
  if (menus.length === 0) {
    return <WaitingPanel loader={loader} onRetry={() => dispatch(MenuAction.getMenus())} />
  }
  return (
    <div className={styles.menus}>
      {menus.map(({ label, children }, index) =>
        children.length > 0 ? (
          <section key={index}>
            <h2>{label}</h2>
            <MenuGrid items={children} />
          </section>
        ) : (
          <br key={index} />
        ),
      )}
    </div>
  )
}
