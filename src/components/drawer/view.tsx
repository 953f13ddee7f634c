import { MdSettings } from 'react-icons/md'
import { toSetting } from '../../common/routes'
import type { ViewProps } from '../../framework/component'
import { Avatar } from '../rank/avatar'
import { MenuDrawerAction } from './action'
import type { MenuDrawerState } from './state'
import styles from './view.module.css'

export const MenuDrawerView = ({ state: { menus, userInfo }, dispatch, context }: ViewProps<MenuDrawerState>) => (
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
              onClick={() => dispatch(MenuDrawerAction.menuItemTap({ route_name: route, is_open: 1 }))}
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
