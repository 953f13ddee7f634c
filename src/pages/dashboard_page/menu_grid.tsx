import { Picture } from '../../components/pictures/picture'
import type { MenuItem } from '../../model/user'
import styles from './menu_grid.module.css'

interface Props {
  readonly items: readonly MenuItem[]
  readonly onItemTap: (route: MenuItem['route']) => void
}

/** The items of a menu, four in a row. */
export const MenuGrid = ({ items, onItemTap }: Props) => (
  <div className={styles.grid}>
    {items.map(({ icon, title, route }, index) => (
      <button key={index} type="button" onClick={() => onItemTap(route)}>
        <Picture name={icon} size={25} />
        <span>{title}</span>
      </button>
    ))}
  </div>
)
