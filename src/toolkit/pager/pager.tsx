import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import type { PageController } from './page_controller'
import styles from './pager.module.css'

interface Props {
  readonly controller: PageController
  readonly count: number
  /** A swipe has brought another page past the middle. */
  readonly onPageChanged: (page: number) => void
  /** Draws a page, which may stay empty until some of it can be seen. */
  readonly children: (page: number, isSeen: boolean) => ReactNode
}

/** Pages side by side, to swipe through. */
export function Pager({ controller, count, onPageChanged, children }: Props) {
  const box = useRef<HTMLDivElement>(null)
  const width = useRef(0)
  /** The page that is seen, or half a page more while two are. */
  const [place, setPlace] = useState(controller.page)

  useLayoutEffect(() => {
    const pages = box.current!
    const show = (page: number) => {
      if (pages.scrollLeft % width.current !== 0) endGliding(pages)
      pages.scrollTo({ left: page * width.current, behavior: 'instant' })
      setPlace(page)
    }
    controller.attach(show)
    const observer = new ResizeObserver(() => {
      if (pages.clientWidth === width.current) return
      width.current = pages.clientWidth
      show(controller.page)
    })
    observer.observe(pages)
    return () => observer.disconnect()
  }, [controller])

  function follow() {
    const { scrollLeft, clientWidth } = box.current!
    if (clientWidth !== width.current) return // the phone was turned: the page will be put right
    const exact = scrollLeft / clientWidth
    const nearest = Math.round(exact)
    const isBetween = Math.abs(exact - nearest) > 0.01
    setPlace(isBetween ? Math.floor(exact) + 0.5 : nearest)
    if (nearest === controller.page) return
    controller.page = nearest
    onPageChanged(nearest)
  }

  return (
    <div className={styles.pager} ref={box} onScroll={follow}>
      {Array.from({ length: count }, (_, index) => (
        <div key={index} className={styles.page}>
          {children(index, Math.abs(index - place) < 1)}
        </div>
      ))}
    </div>
  )
}

/** A swipe goes on gliding to its own end, whatever scripts do, unless its box is laid out anew. */
function endGliding(box: HTMLElement) {
  box.style.display = 'none'
  void box.offsetWidth
  box.style.display = ''
}
