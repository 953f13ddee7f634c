import { type CSSProperties, type PointerEvent, useRef, useState } from 'react'
import styles from './fl_bar_chart.module.css'

interface BarGroup {
  readonly value: number
  readonly color: string
  readonly width: number
  readonly isRounded?: boolean
}

interface Props {
  readonly groups: readonly BarGroup[]
  /** What the box over a touched bar says. Left out: there is no box. */
  readonly tooltip?: (x: number) => string
  /** The text under a bar; may have two lines. */
  readonly titles: (x: number) => string
}

/** How far beside a bar a touch still counts. */
const touchMargin = 8

/** Small upright bars side by side, spread over the width and height of their place. */
export function FlBarChart({ groups, tooltip, titles }: Props) {
  const chart = useRef<HTMLOListElement>(null)
  const [touched, setTouched] = useState(-1)
  const highest = Math.max(...groups.map(({ value }) => value), 0) || 1

  function touch({ clientX, clientY, buttons }: PointerEvent) {
    const isUnderFinger = (bar: Element) => {
      const { left, right, top, bottom } = bar.getBoundingClientRect()
      const isBeside = clientX < left - touchMargin || clientX > right + touchMargin
      return !isBeside && clientY >= top - touchMargin && clientY <= bottom + touchMargin
    }
    setTouched(buttons ? [...chart.current!.getElementsByClassName(styles.bar)].findIndex(isUnderFinger) : -1)
  }
  const letGo = () => setTouched(-1)

  return (
    <ol
      ref={chart}
      className={styles.chart}
      onPointerDown={touch}
      onPointerMove={touch}
      onPointerUp={letGo}
      onPointerCancel={letGo}
      onPointerLeave={letGo}
    >
      {groups.map(({ value, color, width, isRounded }, x) => {
        const height = `${(Math.max(value, 0) / highest) * 100}%`
        return (
          <li key={x}>
            <div className={styles.plot}>
              <div
                className={styles.bar}
                role="img"
                aria-label={String(value)}
                style={{ width, height, background: color, borderRadius: isRounded ? width / 2 : 0 }}
              />
              {x === touched && tooltip && (
                <div className={styles.tooltip} style={{ '--bar-top': `calc(${height} + 4px)` } as CSSProperties}>
                  <output>{tooltip(x)}</output>
                </div>
              )}
            </div>
            <p>{titles(x)}</p>
          </li>
        )
      })}
    </ol>
  )
}
