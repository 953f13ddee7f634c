import { type ReactNode, type TouchEvent, useRef } from 'react'
import type { Context } from '../../framework/component'
import { Popup } from '../../toolkit/popup'
import styles from './drawer_frame.module.css'
import { MenuDrawer } from './menu_drawer'

interface Props {
  readonly context: Context
  /** Draws the screen; a button on it may call `open`. */
  readonly children: (open: () => void) => ReactNode
}

/**
 * A screen with a side drawer, which also opens by a swipe from near the left edge: one from the edge itself is the
 * phone's own way back.
 */
export function DrawerFrame({ context, children }: Props) {
  const start = useRef<{ x: number; y: number }>(undefined)

  const open = () => {
    context.navigator.show((entry) => (
      <Popup entry={entry} label="菜单" place="left">
        <MenuDrawer context={context} />
      </Popup>
    ))
  }

  function beginSwipe({ touches }: TouchEvent) {
    const { clientX: x, clientY: y } = touches[0]
    start.current = x >= 20 && x <= 40 ? { x, y } : undefined
  }

  function swipe({ touches }: TouchEvent) {
    if (!start.current) return
    const { clientX, clientY } = touches[0]
    const distance = clientX - start.current.x
    if (distance < 32 || distance < 2 * Math.abs(clientY - start.current.y)) return
    start.current = undefined
    open()
  }

  return (
    <div className={styles.whole} onTouchStart={beginSwipe} onTouchMove={swipe}>
      {children(open)}
    </div>
  )
}
