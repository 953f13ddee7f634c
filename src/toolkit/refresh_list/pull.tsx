import { type ReactNode, type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import { Spinner } from '../controls/spinner'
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
  const start = useRef<Touch>(null)
  const following = useRef<AbortController>(null)
  const distance = useRef(0)

  const begin = useEffectEvent(({ target, touches }: TouchEvent) => {
    if (start.current) return end()
    const isShown = !disc.current!.closest('[inert]')
    if (!isShown || isRefreshing || !isAtTop(target as Element, scroller.current!)) return
    start.current = touches[0]
    following.current = new AbortController()
    // A touch stays with what it began on: once that is gone, as a spinner when the rows come, it tells nothing else.
    const options = { passive: true, signal: following.current.signal }
    target!.addEventListener('touchmove', follow as EventListener, options)
    target!.addEventListener('touchend', release, options)
    target!.addEventListener('touchcancel', end, options)
  })

  const follow = useEffectEvent(({ touches }: TouchEvent) => {
    if (!start.current) return
    const x = touches[0].clientX - start.current.clientX
    const y = touches[0].clientY - start.current.clientY
    if (distance.current === 0) {
      if (Math.max(Math.abs(x), Math.abs(y)) < slop) return
      if (y < Math.abs(x)) return end()
      // The browser, too, follows the finger: on its way back it would scroll.
      scroller.current!.style.overflowY = 'hidden'
    }
    draw(Math.max(1, y - slop))
  })

  const release = useEffectEvent(() => {
    const isFarEnough = distance.current >= triggerDistance
    end()
    if (isFarEnough) onRefresh()
  })

  const end = useEffectEvent(() => {
    if (distance.current > 0) scroller.current!.style.overflowY = ''
    start.current = null
    following.current?.abort()
    draw(0)
  })

  function draw(pulled: number) {
    distance.current = pulled
    disc.current!.style.setProperty('--pulled', `${Math.min(pulled / triggerDistance, 1.5)}`)
    disc.current!.dataset.pulled = String(pulled > 0)
  }

  useEffect(() => {
    const box = scroller.current!
    box.addEventListener('touchstart', begin, { passive: true })
    return () => {
      box.removeEventListener('touchstart', begin)
      following.current?.abort()
    }
  }, [scroller])

  return (
    <div className={styles.frame}>
      {children}
      <div ref={disc} className={styles.disc} data-refreshing={isRefreshing} aria-hidden={!isRefreshing}>
        <Spinner size={20} />
      </div>
    </div>
  )
}

/** Whether nothing under the finger can scroll back. */
function isAtTop(part: Element, scroller: Element): boolean {
  return part.scrollTop <= 0 && (part === scroller || isAtTop(part.parentElement!, scroller))
}
