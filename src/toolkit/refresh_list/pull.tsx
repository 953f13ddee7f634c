import { type ReactNode, type RefObject, useEffect, useRef } from 'react'
import { Spinner } from '../controls/spinner'
import { keepStill } from './keep_still'
import styles from './pull.module.css'

interface Props {
  readonly scroller: RefObject<HTMLElement | null>
  readonly isRefreshing: boolean
  readonly onRefresh: () => void
  readonly children: ReactNode
}

const slop = 10
const triggerDistance = 100

/** Pulling the scroller down at its top brings a small disc, which turns until the refresh has ended. */
export function Pull({ scroller, isRefreshing, onRefresh, children }: Props) {
  const disc = useRef<HTMLDivElement>(null)
  const start = useRef<PointerEvent>(null)
  const distance = useRef(0)

  // At its top the scroller leaves a finger that moves down to us; all else stays the browser's.
  function adapt() {
    scroller.current!.style.touchAction = scroller.current!.scrollTop > 0 ? 'auto' : 'pan-x pan-down pinch-zoom'
  }

  function begin(event: PointerEvent) {
    const isShown = !disc.current!.closest('[inert]')
    const mayPull = isShown && !isRefreshing && event.isPrimary && scroller.current!.scrollTop <= 0
    start.current = mayPull ? event : null
  }

  function follow(event: PointerEvent) {
    if (!start.current) return
    const x = event.clientX - start.current.clientX
    const y = event.clientY - start.current.clientY
    if (distance.current === 0) {
      if (Math.max(Math.abs(x), Math.abs(y)) < slop) return
      if (y < Math.abs(x)) return end()
      scroller.current!.setPointerCapture(event.pointerId)
      keepStill(scroller.current!)
    }
    draw(Math.max(1, y - slop))
  }

  function release() {
    const isFarEnough = distance.current >= triggerDistance
    end()
    if (isFarEnough) onRefresh()
  }

  function end() {
    start.current = null
    draw(0)
  }

  function draw(pulled: number) {
    distance.current = pulled
    disc.current!.style.setProperty('--pulled', `${Math.min(pulled / triggerDistance, 1.5)}`)
    disc.current!.dataset.pulled = String(pulled > 0)
  }

  useEffect(() => {
    const box = scroller.current!
    const listening = new AbortController()
    const { signal } = listening
    box.addEventListener('scroll', adapt, { signal })
    box.addEventListener('pointerdown', begin, { signal })
    box.addEventListener('pointermove', follow, { signal })
    box.addEventListener('pointerup', release, { signal })
    box.addEventListener('pointercancel', end, { signal })
    adapt()
    return () => listening.abort()
  })

  return (
    <div className={styles.frame}>
      {children}
      <div ref={disc} className={styles.disc} data-refreshing={isRefreshing} aria-hidden={!isRefreshing}>
        <Spinner size={20} />
      </div>
    </div>
  )
}
