import { type RefObject, useEffect, useLayoutEffect, useMemo, useState } from 'react'

/** The state of one row, with what tells it from the others. */
export interface RowState {
  readonly key: string | number
}

const rowsInBlock = 5
const farAway = 2000

/**
 * Rows in blocks, of which only those near the screen are drawn; the others stand empty and keep their height. What is
 * on the screen is drawn at once, what lies beyond it by one block a frame, so that no frame takes long.
 */
export function useBlocks<R extends RowState>(rows: readonly R[], list: RefObject<HTMLElement | null>) {
  const all = useMemo(() => inBlocks(rows), [rows])
  // One entry for each block reached so far: its height while it stands empty, 0 while it is drawn.
  const [heights, setHeights] = useState<readonly number[]>([])

  function draw(ahead: number) {
    const next = nextHeights(list.current!, heights, all.length, ahead)
    if (String(next) !== String(heights)) setHeights(next)
  }

  useLayoutEffect(() => draw(0))
  useEffect(() => {
    const frame = requestAnimationFrame(() => draw(1))
    return () => cancelAnimationFrame(frame)
  })

  const blocks = all.slice(0, heights.length).map((rows, index) => ({ rows, height: heights[index] }))
  return { blocks, isWhole: blocks.length === all.length, drawNext: () => draw(1) }
}

/** Rows that moved on the server between two pages may come twice: each is shown once, as it came last. */
function inBlocks<R extends RowState>(rows: readonly R[]): R[][] {
  const unique = [...new Map(rows.map((row) => [row.key, row])).values()]
  return Array.from({ length: Math.ceil(unique.length / rowsInBlock) }, (_, index) =>
    unique.slice(index * rowsInBlock, (index + 1) * rowsInBlock),
  )
}

function nextHeights(list: HTMLElement, heights: readonly number[], count: number, ahead: number): readonly number[] {
  const view = list.parentElement!.getBoundingClientRect()
  if (view.height === 0) return heights
  const mayDraw = (distance: number) => distance < 0 || (distance < farAway && ahead-- > 0)
  const next = Array.from(list.children, (block, index) => {
    const { top, bottom, height } = block.getBoundingClientRect()
    const distance = Math.max(view.top - bottom, top - view.bottom)
    const isNear = heights[index] ? mayDraw(distance) : distance < farAway
    return isNear ? 0 : height
  })
  if (next.length < count && mayDraw(list.getBoundingClientRect().bottom - view.bottom)) next.push(0)
  return next
}
