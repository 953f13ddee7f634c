import { type ReactNode, use, useEffect, useLayoutEffect, useRef } from 'react'
import type { Component } from '../../framework/component'
import { Row } from '../../framework/view'
import { useWatch } from '../../framework/watchable'
import { type RowState, rowsOnScreen, topOfRow, useBlocks } from './blocks'
import { Hold } from './hold'
import { OuterScroller } from './outer_scroller'
import { Pull } from './pull'
import type { RefreshController } from './refresh_controller'
import styles from './refresh_list.module.css'

export interface RefreshListProps<R extends RowState> {
  readonly controller: RefreshController
  readonly rows: readonly R[]
  readonly row: Component<R>
  /** Stands above the rows and scrolls with them. */
  readonly header?: ReactNode
  readonly footer?: ReactNode
  readonly onRefresh: () => void
  readonly onLoadMore: () => void
  /** The list stands still after a scroll, and does nothing. */
  readonly onStand: () => void
}

const standstill = 200

/** A scrolling list that refreshes when it is pulled down at its top and loads more when its end comes into view. */
export function RefreshList<R extends RowState>(props: RefreshListProps<R>) {
  const { controller, rows, row, header, footer, onRefresh, onLoadMore, onStand } = props
  const { doing, returns, isAnswered } = useWatch(controller)
  const outer = use(OuterScroller)
  const own = useRef<HTMLDivElement>(null)
  const scroller = outer?.box ?? own
  const list = useRef<HTMLDivElement>(null)
  const { blocks, isWhole, drawScreen, drawNext } = useBlocks(rows, list, scroller)

  // biome-ignore lint/correctness/useExhaustiveDependencies: the number only says when
  useLayoutEffect(() => {
    if (outer) outer.toTop()
    else own.current!.scrollTop = 0
    drawScreen()
  }, [returns])

  /** A list in a tab out of sight waits until it is seen, though others may scroll with it. */
  const isSeen = () => !list.current!.closest('[data-seen="false"]')

  const look = () => (isSeen() ? rowsOnScreen(list.current!, scroller.current!) : undefined)

  useLayoutEffect(() => {
    controller.look = look
    return () => void (controller.look = undefined)
  })

  function lookForEnd() {
    if (!isSeen()) return
    const end = list.current!.getBoundingClientRect().bottom
    const isAtEnd = isWhole && end < scroller.current!.getBoundingClientRect().bottom
    if (rows.length > 0 && controller.arrives(isAtEnd, rows.length)) onLoadMore()
  }

  useEffect(() => {
    if (controller.takeCall()) onRefresh()
    else lookForEnd()
  })

  const standing = useRef<ReturnType<typeof setTimeout>>(undefined)

  function awaitStand() {
    standing.current = setTimeout(() => {
      if (controller.doing) awaitStand()
      else if (isSeen()) onStand()
    }, standstill)
  }

  useEffect(() => () => clearTimeout(standing.current), [])

  useEffect(() => {
    const box = scroller.current!
    const follow = () => {
      clearTimeout(standing.current)
      if (isSeen()) {
        drawNext()
        awaitStand()
      }
      lookForEnd()
    }
    box.addEventListener('scroll', follow)
    return () => box.removeEventListener('scroll', follow)
  })

  return (
    <Pull scroller={scroller} isRefreshing={doing === 'refresh' && isAnswered} onRefresh={onRefresh}>
      <div ref={own} className={outer ? styles.part : styles.scroller}>
        {header}
        <Hold
          rows={rows}
          look={look}
          topOf={(place) => topOfRow(list.current!, scroller.current!, place)}
          scrollBy={(distance) => void (scroller.current!.scrollTop += distance)}
        />
        <div ref={list}>
          {blocks.map(({ rows, height }, index) => (
            <div key={index} className={styles.block} style={{ height: height || undefined }}>
              {height === 0 && rows.map((state) => <Row key={state.key} component={row} state={state} />)}
            </div>
          ))}
        </div>
        {footer}
      </div>
    </Pull>
  )
}
