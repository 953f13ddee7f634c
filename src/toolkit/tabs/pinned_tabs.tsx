import {
  type ComponentProps,
  type CSSProperties,
  type KeyboardEvent,
  type ReactNode,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { Kept } from '../../framework/view'
import type { PageController } from '../pager/page_controller'
import { Pager } from '../pager/pager'
import { OuterScroller } from '../refresh_list/outer_scroller'
import styles from './pinned_tabs.module.css'

interface Props {
  readonly controller: PageController
  readonly titles: readonly string[]
  readonly header?: ReactNode
  /** The header returns at the first scroll back, above a strip of full width; else at the top of a tab. */
  readonly isFloating?: boolean
  /** A tab is built anew when it shows, else kept. */
  readonly isRebuilt?: boolean
  readonly children: (tab: number) => ReactNode
}

/** Tabs to swipe through, below a strip that stays when the header above it scrolls away. One box scrolls it all. */
export function PinnedTabs({ controller, titles, header, isFloating, isRebuilt, children }: Props) {
  const id = useId()
  const box = useRef<HTMLDivElement>(null)
  const head = useRef<HTMLDivElement>(null)
  const strip = useRef<HTMLDivElement>(null)
  const [current, setCurrent] = useState(controller.page)
  // Where the header stands in the box, how much of it is out of sight, and how far each tab has gone under the strip.
  const [at] = useState(() => ({ tab: current, header: 0, hidden: 0, places: titles.map(() => 0) }))

  function follow() {
    const { scrollTop } = box.current!
    at.hidden = Math.min(strip.current!.offsetTop, Math.max(0, scrollTop - at.header))
    settle(scrollTop - at.hidden)
  }

  function settle(place: number) {
    at.places[at.tab] = place
    // Once out of sight, the header waits at the top of the box, or just above the screen.
    at.header = isFloating || at.hidden < strip.current!.offsetTop ? place : 0
    head.current!.style.setProperty('--top', `${at.header}px`)
    // The browser keeps what is seen in its place when rows come above it, but not at the top of a tab.
    box.current!.style.overflowAnchor = place > 0 ? 'auto' : 'none'
  }

  function scrollTo(tab: number, place: number) {
    at.places[tab] = place
    if (tab !== at.tab) return
    settle(place)
    box.current!.scrollTop = place + at.hidden
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: it scrolls only when another tab has come
  useLayoutEffect(() => scrollTo((at.tab = current), at.places[current]), [current])

  useLayoutEffect(() => {
    const { style } = head.current!
    const observer = new ResizeObserver(() => style.setProperty('--height', `${head.current!.clientHeight}px`))
    observer.observe(head.current!)
    return () => observer.disconnect()
  }, [])

  function turn(tab: number) {
    controller.jumpToPage(tab)
    setCurrent(tab)
  }

  function turnByKey({ key }: KeyboardEvent) {
    const step = { ArrowLeft: -1, ArrowRight: 1 }[key]
    if (!step) return
    const tab = (current + step + titles.length) % titles.length
    turn(tab)
    strip.current!.querySelectorAll('button')[tab].focus()
  }

  return (
    <div ref={box} className={styles.box} data-floating={isFloating} onScroll={follow}>
      <div ref={head} className={styles.head}>
        {header}
        <div
          ref={strip}
          role="tablist"
          className={styles.strip}
          style={{ '--tabs': titles.length } as CSSProperties}
          onKeyDown={turnByKey}
        >
          {titles.map((title, tab) => (
            <button
              key={title}
              type="button"
              role="tab"
              id={id + tab}
              aria-selected={tab === current}
              tabIndex={tab === current ? 0 : -1}
              onClick={() => turn(tab)}
            >
              {title}
            </button>
          ))}
        </div>
      </div>
      <div className={styles.pages}>
        <Pager controller={controller} count={titles.length} onPageChanged={setCurrent}>
          {(tab, isSeen) => (
            <Panel
              aria-labelledby={id + tab}
              inert={tab !== current}
              isSeen={isSeen}
              isRebuilt={isRebuilt}
              scroller={{ box, toTop: () => scrollTo(tab, 0) }}
              lift={() => at.places[tab] - at.places[current]}
            >
              {children(tab)}
            </Panel>
          )}
        </Pager>
      </div>
    </div>
  )
}

interface PanelProps extends ComponentProps<'div'> {
  readonly isSeen: boolean
  readonly isRebuilt?: boolean
  readonly scroller: OuterScroller
  /** How much higher it has to stand than the current tab. */
  readonly lift: () => number
}

function Panel({ isSeen, isRebuilt, scroller, lift, children, ...labels }: PanelProps) {
  const panel = useRef<HTMLDivElement>(null)
  // None before the tab first shows, and another each time it does: its list then looks at the screen anew.
  const [outer, setOuter] = useState<OuterScroller>()
  const [isHidden, setHidden] = useState(true)
  // biome-ignore lint/correctness/useExhaustiveDependencies: what it says is the same at each call
  useLayoutEffect(() => {
    if (isSeen) setOuter(scroller)
    else if (isRebuilt) setOuter(undefined)
    setHidden(!isSeen)
  }, [isSeen])
  useLayoutEffect(() => {
    panel.current!.style.top = `${-lift()}px`
  })
  return (
    <div ref={panel} role="tabpanel" className={styles.panel} data-seen={isSeen} {...labels}>
      {outer && (
        <Kept isSeen={!isHidden}>
          <OuterScroller value={outer}>{children}</OuterScroller>
        </Kept>
      )}
    </div>
  )
}
