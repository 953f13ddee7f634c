import { getMyMenus } from '../../../api/logined_info'
import { EmptyWidget } from '../../../components/refresh/empty_widget'
import { Loader } from '../../../components/waiting_panel/loader'
import { WaitingPanel } from '../../../components/waiting_panel/waiting_panel'
import { actions, actionType, Lifecycle } from '../../../framework/action'
import { type Context, component, effectOf, reducerOf, type ViewProps } from '../../../framework/component'
import { Refusal } from '../../../model/refusal'
import type { Menu } from '../../../model/user'
import { MenuGrid } from '../menu_grid'
import styles from './component.module.css'

const MenuAction = actions('MenuAction', {
  getMenus: actionType(),
  changeMenus: actionType<readonly Menu[]>(),
})

export const initState = () => ({
  /** Missing until they have come. */
  menus: undefined as readonly Menu[] | undefined,
  loader: new Loader(),
})

type MenuState = Readonly<ReturnType<typeof initState>>

/** The tab "CRM": the menus of the server, each item a screen. */
export const MenuComponent = component<MenuState>({
  buildEffect: effectOf((on) => {
    on(Lifecycle.init, _onGetMenus)
    // Who had no entries may have been given some.
    on(Lifecycle.changedDependencies, (context) => context.state.menus && _onGetMenus(context))
    on(MenuAction.getMenus, _onGetMenus)
  }),
  buildReducer: reducerOf((on, put) => on(MenuAction.changeMenus, put('menus'))),
  buildView: MenuView,
})

const hasEntries = (menus: readonly Menu[] = []) => menus.some(({ children }) => children.length > 0)

function _onGetMenus(context: Context<MenuState>) {
  const { menus, loader } = context.state
  if (hasEntries(menus)) return
  return loader.run(async () => {
    const answer = await getMyMenus(context, { type: 'crmMenu' })
    if (answer && !(answer instanceof Refusal)) void context.dispatch(MenuAction.changeMenus(answer))
  })
}

function MenuView({ state: { menus, loader }, dispatch }: ViewProps<MenuState>) {
  if (!menus) return <WaitingPanel loader={loader} onRetry={() => dispatch(MenuAction.getMenus())} />
  return (
    <div className={styles.menus}>
      {!hasEntries(menus) && <EmptyWidget />}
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
