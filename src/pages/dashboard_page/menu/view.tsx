import { MenuGrid } from '../../../components/menu_grid/menu_grid'
import { WaitingPanel } from '../../../components/waiting_panel/waiting_panel'
import type { ViewProps } from '../../../framework/component'
import { MenuAction } from './action'
import type { MenuState } from './state'
import styles from './view.module.css'

export function MenuView({ state: { menus, loader }, dispatch }: ViewProps<MenuState>) {
  if (menus.length === 0) {
    return <WaitingPanel loader={loader} onRetry={() => dispatch(MenuAction.getMenus())} />
  }
  return (
    <div className={styles.menus}>
      {menus.map(({ label, children }, index) =>
        children.length > 0 ? (
          <section key={index}>
            <h2>{label}</h2>
            <MenuGrid items={children} onItemTap={(route) => dispatch(MenuAction.menuItemTap(route))} />
          </section>
        ) : (
          <br key={index} />
        ),
      )}
    </div>
  )
}
