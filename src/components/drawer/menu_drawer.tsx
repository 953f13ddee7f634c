import { useEffect } from 'react'
import { MdSettings } from 'react-icons/md'
import { openKnownRoute } from '../../common/known_routes'
import { toSetting } from '../../common/routes'
import { endSignIn } from '../../common/sign_in'
import type { Context } from '../../framework/component'
import { useWatch } from '../../framework/watchable'
import { GlobalStore } from '../../global_store/store'
import { Avatar } from '../avatar/avatar'
import { loadUserInfo } from '../signed_in_user'
import styles from './menu_drawer.module.css'

/** The signed-in user, the menus and the way out. */
export function MenuDrawer({ context }: { readonly context: Context }) {
  const { menus, userInfo, currentRoute } = useWatch(GlobalStore.store).state
  useEffect(() => void loadUserInfo(context), [context])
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
                onClick={() => route !== currentRoute && openKnownRoute(context, route)}
              >
                {title}
              </button>
            ))}
          </details>
        ))}
      </nav>
      <button type="button" className={styles.logout} onClick={endSignIn}>
        退出登录
      </button>
    </div>
  )
}
