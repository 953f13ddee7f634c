import { useLayoutEffect, useRef } from 'react'
import styles from './wheel.module.css'

interface Props {
  readonly label: string
  readonly texts: readonly string[]
  /** The text in the middle. */
  readonly index: number
  readonly onTurn: (index: number) => void
}

const rowHeight = 44

/** A column of texts that stops with one of them in the middle. The browser's own scrolling turns it. */
export function Wheel({ label, texts, index, onTurn }: Props) {
  const scroller = useRef<HTMLDivElement>(null)
  // While a finger turns the wheel, it must not be put where it was a moment ago.
  const turnedTo = useRef(0)

  useLayoutEffect(() => {
    if (index === turnedTo.current) return
    turnedTo.current = index
    scroller.current!.scrollTop = index * rowHeight
  }, [index])

  function follow() {
    const row = Math.min(texts.length - 1, Math.round(scroller.current!.scrollTop / rowHeight))
    if (row === turnedTo.current) return
    turnedTo.current = row
    onTurn(row)
  }

  return (
    <div ref={scroller} className={styles.wheel} role="listbox" aria-label={label} onScroll={follow}>
      {texts.map((text, row) => (
        <button key={row} type="button" role="option" aria-selected={row === index} onClick={() => onTurn(row)}>
          <span>{text}</span>
        </button>
      ))}
    </div>
  )
}
