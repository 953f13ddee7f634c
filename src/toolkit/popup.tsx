import type { ReactNode } from 'react'
import type { Opened } from '../framework/navigator'
import styles from './popup.module.css'

interface Props {
  readonly entry: Pick<Opened, 'dismiss'>
  /** What a screen reader calls it. */
  readonly label?: string
  /** Where it stands and on what ground. At the "center" the content brings its own; "late" is that after a moment. */
  readonly place?: 'card' | 'center' | 'late' | 'bottom' | 'left'
  readonly children: ReactNode
}

/** A box over the dimmed screen. A tap beside it does what the back key does. */
export function Popup({ entry, label, place = 'card', children }: Props) {
  return (
    <div className={styles.ground} data-place={place}>
      <button
        type="button"
        className={styles.outside}
        tabIndex={-1}
        aria-label="关闭"
        onClick={() => entry.dismiss()}
      />
      <div className={styles.box} role="dialog" aria-modal="true" aria-label={label} tabIndex={-1} ref={takeFocus}>
        {children}
      </div>
    </div>
  )
}

/** For the box of a popup. The navigator gives the focus back afterwards. */
export const takeFocus = (box: HTMLElement | null) => box?.focus({ preventScroll: true })
