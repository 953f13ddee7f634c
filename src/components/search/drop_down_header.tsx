import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { MdArrowDropDown, MdArrowDropUp } from 'react-icons/md'
import { useWatch } from '../../framework/watchable'
import { settle } from '../../toolkit/settle'
import type { DropdownMenuController } from '../list/list_query'
import styles from './drop_down_header.module.css'

interface DropDownHeaderItem {
  readonly title: string
  /** Stands before the title; a cell without one has an arrow after it. */
  readonly icon?: ReactNode
  /** The list is searched, filtered or sorted by what was chosen here. */
  readonly isInForce?: boolean
}

interface Props {
  readonly items: readonly DropDownHeaderItem[]
  readonly controller: DropdownMenuController
  /** Called after each tap, once the menus have followed it. */
  readonly onItemTap: (index: number) => void
}

/** A row of cells. Each but the first opens its menu; while one is open, a tap on any cell only closes it. */
export function DropDownHeader({ items, controller, onItemTap }: Props) {
  const { shown, openIndex } = useWatch(controller)
  const row = useRef<HTMLDivElement>(null)
  // A double tap does one thing, also one that closes the search field, in whose place this comes.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a menu has opened or closed
  useLayoutEffect(() => settle(row.current!), [shown])

  function tap(index: number) {
    if (shown) controller.hide()
    else if (index > 0) controller.show(index)
    onItemTap(index)
  }

  return (
    <div ref={row} className={styles.header}>
      {items.map(({ title, icon, isInForce }, index) => {
        const isOpen = shown && index === openIndex
        const Arrow = isOpen ? MdArrowDropUp : MdArrowDropDown
        return (
          <button
            key={title}
            type="button"
            aria-expanded={icon ? undefined : isOpen}
            aria-pressed={isInForce}
            onClick={() => tap(index)}
          >
            {icon}
            <span>{title}</span>
            {!icon && <Arrow />}
          </button>
        )
      })}
    </div>
  )
}
