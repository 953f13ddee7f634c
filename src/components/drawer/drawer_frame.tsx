import { type ReactNode, type TouchEvent, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import type { Context } from '../../framework/component'
import { Slot } from '../../framework/view'
import { Popup } from '../../toolkit/popup'
import { drawerSlots } from './component'
import styles from './drawer_frame.module.css'

interface Props {
  readonly context: Context
  /** Draws the screen; a button on it may call `open`. */
  readonly children: (open: () => void) => ReactNode
}

/** A screen with a side drawer, which also opens by a swipe from the left edge. The page lists `drawerSlots`. */
export function DrawerFrame({ context, children }: Props) {
  const [place, setPlace] = useState<HTMLElement | null>(null)
  const start = useRef<{ x: number; y: number }>(undefined)

  const open = () => {
    context.navigator.show((entry) => (
      <Popup entry={entry} label="菜单" place="left">
        <div className={styles.whole} ref={setPlace} />
      </Popup>
    ))
  }

  function beginSwipe({ touches }: TouchEvent) {
    const { clientX: x, clientY: y } = touches[0]
    start.current = x < 24 ? { x, y } : undefined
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
    <>
      <div className={styles.whole} onTouchStart={beginSwipe} onTouchMove={swipe}>
        {children(open)}
      </div>
      {place && createPortal(<Slot of={drawerSlots.menu_drawer} />, place)}
    </>
  )
}
