import { type PointerEvent, type ReactNode, useEffect, useRef, useState } from 'react'
import { keepStill } from './keep_still'
import styles from './swipe_row.module.css'

interface SwipeAction {
  readonly caption: string
  readonly icon: ReactNode
  readonly color: string
  readonly onTap: () => void
}

interface Props {
  /** Each takes a quarter of the row. Without any, a swipe does nothing. */
  readonly actions: readonly SwipeAction[]
  readonly children: ReactNode
}

const slop = 10

/** A row that shows its actions at the right when it is swiped to the left. */
export function SwipeRow({ actions, children }: Props) {
  const row = useRef<HTMLDivElement>(null)
  const start = useRef<{ x: number; y: number; shown: number }>(null)
  const [isSwiping, setIsSwiping] = useState(false)
  // The share of the actions that can be seen. They are drawn from the first swipe on.
  const [shown, setShown] = useState<number>()
  const share = actions.length / 4
  const isOpen = shown === 1

  useEffect(() => {
    if (!isOpen) return
    const closeFromOutside = ({ target }: Event) => {
      if (!row.current?.contains(target as Node)) setShown(0)
    }
    document.addEventListener('pointerdown', closeFromOutside)
    return () => document.removeEventListener('pointerdown', closeFromOutside)
  }, [isOpen])

  function begin({ isPrimary, clientX, clientY }: PointerEvent) {
    start.current = isPrimary && share > 0 ? { x: clientX, y: clientY, shown: shown ?? 0 } : null
  }

  function follow(event: PointerEvent) {
    if (!start.current) return
    const x = event.clientX - start.current.x
    const y = event.clientY - start.current.y
    if (!isSwiping) {
      if (Math.max(Math.abs(x), Math.abs(y)) < slop) return
      if (Math.abs(x) < Math.abs(y)) return end()
      event.currentTarget.setPointerCapture(event.pointerId)
      keepStill(row.current!)
      setIsSwiping(true)
    }
    const moved = x / (row.current!.clientWidth * share)
    setShown(Math.min(1, Math.max(0, start.current.shown - moved)))
  }

  function end() {
    start.current = null
    if (!isSwiping) return
    setIsSwiping(false)
    setShown(Math.round(shown ?? 0))
  }

  return (
    <div
      ref={row}
      className={styles.row}
      data-swiping={isSwiping}
      onPointerDown={begin}
      onPointerMove={follow}
      onPointerUp={end}
      onPointerCancel={end}
    >
      {shown !== undefined && (
        <div className={styles.actions} style={{ width: `${share * 100}%` }} inert={!isOpen}>
          {actions.map(({ caption, icon, color, onTap }) => (
            <button
              key={caption}
              type="button"
              style={{ background: color }}
              onClick={() => {
                setShown(0)
                onTap()
              }}
            >
              {icon}
              {caption}
            </button>
          ))}
        </div>
      )}
      <div
        className={styles.card}
        style={{ transform: shown ? `translateX(${-shown * share * 100}%)` : undefined }}
        onClickCapture={(event) => {
          if (!isOpen) return
          event.stopPropagation()
          setShown(0)
        }}
      >
        {children}
      </div>
    </div>
  )
}
