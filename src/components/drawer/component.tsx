import { MdSettings } from 'react-icons/md'
import { openKnownRoute } from '../../common/known_routes'
import { toSetting } from '../../common/routes'
import { endSignIn } from '../../common/sign_in'
import { actions, actionType, Lifecycle } from '../../framework/action'
import { component, effectOf, type Page, type Shared, slotsOf, type ViewProps } from '../../framework/component'
import { type GlobalState, GlobalStore, initialGlobalState } from '../../global_store/store'
import type { MenuItem } from '../../model/user'
import { Avatar } from '../rank/avatar'
import { loadUserInfo } from '../signed_in_user'
import styles from './view.module.css'

type MenuDrawerState = Pick<GlobalState, 'menus' | 'userInfo' | 'currentRoute'>

const MenuDrawerAction = actions('MenuDrawerAction', {
  login_out: actionType(),
  menuItemTap: actionType<MenuItem['route']>(),
})

/** The signed-in user, the menus and the way out. */
const MenuDrawerComponent = component<MenuDrawerState>({
  buildEffect: effectOf((on) => {
    on(Lifecycle.changedDependencies, loadUserInfo)
    on(MenuDrawerAction.login_out, endSignIn)
    on(MenuDrawerAction.menuItemTap, (context, route) => {
      if (route !== context.state.currentRoute) openKnownRoute(context, route)
    })
  }),
  buildView: MenuDrawerView,
})

/** What the hosts of a `DrawerFrame` list among their slots. */
export const drawerSlots = {
  menu_drawer: slotsOf<GlobalState>().slot(MenuDrawerComponent, {
    get: ({ menus, userInfo, currentRoute }) => ({ menus, userInfo, currentRoute }),
  }),
}

/** Adds what a `DrawerFrame` needs to a page that has no use for it itself. */
export const withDrawer = <S extends object>(page: Page<S>): Page<S> => ({
  ...page,
  initState: (args) => ({ ...initialGlobalState, ...page.initState(args) }),
  shares: [GlobalStore.store as unknown as Shared<S>],
  slots: drawerSlots as unknown as Page<S>['slots'],
})

function MenuDrawerView({ state: { menus, userInfo }, dispatch, context }: ViewProps<MenuDrawerState>) {
  return (
    <div className={styles.drawer}>
      <header className={styles.user}>
        <Avatar address={userInfo?.avatar} size={72} isRound />
        <button type="button" aria-label="设置" onClick={() => toSetting(context)}>
          <MdSettings size={24} />
        </button>
        <strong>{userInfo?.name}</strong>
        <span>{userInfo?.authority}</span>
      </header>
      <nav className={styles.menus} aria-label="菜单">
        {menus.map(({ label, children }, index) => (
          <details key={index}>
            <summary>{label}</summary>
            {children.map(({ title, route }, place) => (
              <button
                key={place}
                type="button"
                className={styles.item}
                onClick={() => dispatch(MenuDrawerAction.menuItemTap(route))}
              >
                {title}
              </button>
            ))}
          </details>
        ))}
      </nav>
      <button type="button" className={styles.logout} onClick={() => dispatch(MenuDrawerAction.login_out())}>
        退出登录
      </button>
    </div>
  )
}
