import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { useWatch } from '../../framework/watchable'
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
  const { page } = useWatch(controller)
  const box = useRef<HTMLDivElement>(null)
  /** The page that is seen, or half a page more while two are. */
  const [place, setPlace] = useState(page)

  useLayoutEffect(() => {
    const { scrollLeft, clientWidth } = box.current!
    if (Math.round(scrollLeft / clientWidth) === page) return
    box.current!.scrollTo({ left: page * clientWidth, behavior: 'instant' })
    setPlace(page)
  }, [page])

  function follow() {
    const { scrollLeft, clientWidth } = box.current!
    const exact = scrollLeft / clientWidth
    const nearest = Math.round(exact)
    const isBetween = Math.abs(exact - nearest) > 0.01
    setPlace(isBetween ? Math.floor(exact) + 0.5 : nearest)
    if (nearest === controller.page) return
    controller.jumpToPage(nearest)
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
