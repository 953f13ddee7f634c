import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react'
import type { Component } from '../../framework/component'
import { Row } from '../../framework/view'
import { useWatch } from '../../framework/watchable'
import { type RowState, useBlocks } from './blocks'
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
  /** Left out: the list cannot be pulled and does not load by itself when it first shows. */
  readonly onRefresh?: () => void
  readonly onLoadMore?: () => void
}

const footerHeight = 60

/** A scrolling list that refreshes when it is pulled down at its top and loads more when its end comes into view. */
export function RefreshList<R extends RowState>(props: RefreshListProps<R>) {
  const { controller, rows, row, header, footer, onRefresh, onLoadMore } = props
  const { doing, returns, isAnswered } = useWatch(controller)
  const scroller = useRef<HTMLDivElement>(null)
  const list = useRef<HTMLDivElement>(null)
  const isNew = useRef(true)
  const { blocks, isWhole, drawScreen, drawNext } = useBlocks(rows, list)

  // biome-ignore lint/correctness/useExhaustiveDependencies: the number only says when
  useLayoutEffect(() => {
    scroller.current!.scrollTop = 0
    drawScreen()
  }, [returns])

  function lookForEnd() {
    const { scrollTop, clientHeight, scrollHeight } = scroller.current!
    const isAtEnd = isWhole && clientHeight > 0 && scrollTop + clientHeight > scrollHeight - footerHeight
    if (rows.length > 0 && controller.arrives(isAtEnd, rows.length)) onLoadMore?.()
  }

  useEffect(() => {
    const isFirst = isNew.current && rows.length === 0 && !doing
    isNew.current = false
    if (controller.takeCall() || isFirst) onRefresh?.()
    else lookForEnd()
  })

  return (
    <Pull scroller={scroller} isRefreshing={doing === 'refresh' && isAnswered} onRefresh={onRefresh}>
      <div
        ref={scroller}
        className={styles.scroller}
        onScroll={() => {
          drawNext()
          lookForEnd()
        }}
      >
        {header}
        <div ref={list}>
          {blocks.map(({ rows, height }, index) => (
            <div key={index} style={{ height: height || undefined }}>
              {height === 0 && rows.map((state) => <Row key={state.key} component={row} state={state} />)}
            </div>
          ))}
        </div>
        {footer}
      </div>
    </Pull>
  )
}
