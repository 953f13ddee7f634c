import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { useWatch } from '../../framework/watchable'
import { settle } from '../../toolkit/settle'
import type { DropdownMenuController } from '../list/list_query'
import styles from './drop_down_menu.module.css'

export interface DropdownMenuBuilder {
  readonly dropDownWidget: ReactNode
  readonly dropDownHeight: number
}

interface Props {
  readonly controller: DropdownMenuController
  /** One for each cell of the header. */
  readonly menus: readonly DropdownMenuBuilder[]
  /** What the menus open over; it begins where the header ends. */
  readonly children: ReactNode
}

/** Slides the open menu down over what stands below the header, and dims the rest. */
export function DropDownMenu({ controller, menus, children }: Props) {
  const { shown, openIndex } = useWatch(controller)
  const stack = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    if (!shown) settle(stack.current!)
  }, [shown])
  // A closed menu stays, out of sight, until another one opens: it keeps its place and its page.
  const { dropDownWidget, dropDownHeight: height } = menus[openIndex]
  return (
    <div ref={stack} className={styles.stack}>
      {children}
      {shown && <button type="button" className={styles.mask} aria-label="关闭" onClick={() => controller.hide()} />}
      <div className={styles.panel} style={{ height: shown ? height : 0 }} inert={!shown}>
        <div style={{ height }}>{dropDownWidget}</div>
      </div>
    </div>
  )
}
