import { useEffect, useState } from 'react'
import styles from './bulletin_ticker.module.css'
import type { TickerController } from './state'

interface Props {
  readonly titles: readonly string[]
  readonly controller: TickerController
}

const period = 4000
const movingTime = 1000

/** Shows one title at a time. Every four seconds the next one comes up from below. */
export function BulletinTicker({ titles, controller }: Props) {
  const [moves, setMoves] = useState(0)
  const { length } = titles

  useEffect(() => {
    const timer = setInterval(() => setMoves((before) => before + 1), period)
    return () => clearInterval(timer)
  }, [])

  useEffect(() => {
    if (moves === 0) return
    const timer = setTimeout(() => {
      controller.index = moves % length
    }, movingTime / 2)
    return () => clearTimeout(timer)
  }, [moves, length, controller])

  const isMoving = moves > 0 && length > 1
  return (
    <span className={styles.ticker}>
      {isMoving && (
        <span key={moves - 1} className={styles.leaving} aria-hidden>
          {titles[(moves - 1) % length]}
        </span>
      )}
      <span key={isMoving ? moves : 0} className={isMoving ? styles.coming : ''}>
        {titles[moves % length]}
      </span>
    </span>
  )
}
