import { MdArrowDownward, MdArrowUpward } from 'react-icons/md'
import type { SortOption } from '../list/list_query'
import styles from './sort_widget.module.css'

interface Props {
  readonly sortList: readonly SortOption[]
  /** The option in force; it shows the order as an arrow. */
  readonly sortIndex: number
  readonly sortOrder: string
  readonly onSort: (value: string, index: number) => void
}

export const SortWidget = ({ sortList, sortIndex, sortOrder, onSort }: Props) => (
  <div className={styles.menu}>
    {sortList.map(({ label, value }, index) => {
      const isChosen = index === sortIndex
      const isFalling = sortOrder === 'desc'
      const Arrow = isFalling ? MdArrowDownward : MdArrowUpward
      return (
        <button key={value} type="button" aria-pressed={isChosen} onClick={() => onSort(value, index)}>
          <span>{label}</span>
          {isChosen && <Arrow size={16} title={isFalling ? '降序' : '升序'} />}
        </button>
      )
    })}
  </div>
)
