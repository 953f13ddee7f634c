import { type RefObject, startTransition, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'

/** The state of one row, with what tells it from the others. */
export interface RowState {
  readonly key: string | number
}

const rowsInBlock = 5
const farAway = 1500

/**
 * Rows in blocks, of which only those near the screen are drawn; the others stand empty and keep their height. New rows
 * on the screen are drawn at once, all else by one block a frame, the nearest first: so no frame takes long.
 */
export function useBlocks<R extends RowState>(
  rows: readonly R[],
  list: RefObject<HTMLElement | null>,
  scroller: RefObject<HTMLElement | null>,
) {
  const all = useMemo(() => inBlocks(rows), [rows])
  // One entry for each block reached so far: 0 while it is drawn, else the height that it keeps.
  const [heights, setHeights] = useState<readonly number[]>([0, 0])
  const asked = useRef(String(heights))
  const blocks = all.slice(0, heights.length).map((rows, index) => ({ rows, height: heights[index] }))
  const isWhole = blocks.length === all.length

  function draw(isOnScreenOnly: boolean) {
    const places = placesOf(list.current!, scroller.current!, blocks, !isWhole)
    const missing = places.filter((_, index) => heights[index] !== 0).map(({ distance }) => distance)
    const reach = isOnScreenOnly ? 0 : Math.min(farAway, ...missing)
    const next = places
      .map(({ distance, height }, index) => (distance <= (heights[index] === 0 ? farAway : reach) ? 0 : height))
      .filter((height) => height !== undefined)
    if (String(next) === asked.current) return
    asked.current = String(next)
    if (isOnScreenOnly) setHeights(next)
    else startTransition(() => setHeights(next))
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: only new rows have to be there before the next picture
  useLayoutEffect(() => draw(true), [all])
  useEffect(() => {
    const frame = requestAnimationFrame(() => draw(false))
    return () => cancelAnimationFrame(frame)
  })

  return {
    blocks,
    isWhole,
    drawScreen: () => draw(true),
    drawNext: () => draw(false),
  }
}

/** Rows that moved on the server between two pages may come twice: each is shown once, as it came last. */
function inBlocks<R extends RowState>(rows: readonly R[]): R[][] {
  const unique = [...new Map(rows.map((row) => [row.key, row])).values()]
  return Array.from({ length: Math.ceil(unique.length / rowsInBlock) }, (_, index) =>
    unique.slice(index * rowsInBlock, (index + 1) * rowsInBlock),
  )
}

interface Place {
  /** From the edge of the screen; less than 0 for what is on it. */
  readonly distance: number
  readonly height?: number
}

/**
 * Where the blocks stand, and where the next one would. Only the drawn ones are measured: there may be hundreds of others.
 */
function placesOf(
  list: HTMLElement,
  scroller: HTMLElement,
  blocks: readonly { readonly height: number }[],
  hasNext: boolean,
): Place[] {
  const view = scroller.getBoundingClientRect()
  let end = list.getBoundingClientRect().top
  const places = blocks.map(({ height }, index): Place => {
    const { top, bottom } =
      height > 0 ? { top: end, bottom: end + height } : list.children[index].getBoundingClientRect()
    end = bottom
    return { distance: Math.max(view.top - bottom, top - view.bottom), height: bottom - top }
  })
  return hasNext ? [...places, { distance: end - view.bottom }] : places
}
