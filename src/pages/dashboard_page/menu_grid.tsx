import { openKnownRoute } from '../../common/known_routes'
import { Picture } from '../../components/pictures/picture'
import { useSurrounding } from '../../framework/view'
import type { MenuItem } from '../../model/user'
import styles from './menu_grid.module.css'

/** The items of a menu, four in a row. Each opens its screen. */
export function MenuGrid({ items }: { readonly items: readonly MenuItem[] }) {
  const context = useSurrounding()
  return (
    <div className={styles.grid}>
      {items.map(({ icon, title, route }, index) => (
        <button key={index} type="button" onClick={() => openKnownRoute(context, route)}>
          <Picture name={icon} size={25} />
          <span>{title}</span>
        </button>
      ))}
    </div>
  )
}
