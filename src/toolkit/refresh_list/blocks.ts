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
  const all = useMemo(
    () =>
      Array.from({ length: Math.ceil(rows.length / rowsInBlock) }, (_, index) =>
        rows.slice(index * rowsInBlock, (index + 1) * rowsInBlock),
      ),
    [rows],
  )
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

/** A row on the screen. */
export interface SeenRow {
  /** How many rows stand above it in the list. */
  readonly place: number
  /** Where it begins, from the upper edge of what scrolls. */
  readonly top: number
}

/** Where a row begins; nothing while it is not drawn. */
export function topOfRow(list: Element, scroller: Element, place: number): number | undefined {
  const row = list.children[Math.floor(place / rowsInBlock)]?.children[place % rowsInBlock]
  return row && row.getBoundingClientRect().top - scroller.getBoundingClientRect().top
}

export function rowsOnScreen(list: Element, scroller: Element): SeenRow[] {
  const view = scroller.getBoundingClientRect()
  const partsOnScreen = (whole: Element) =>
    [...whole.children].flatMap((part, index) => {
      const { top, bottom } = part.getBoundingClientRect()
      return bottom > view.top && top < view.bottom ? [{ part, index, top: top - view.top }] : []
    })
  return partsOnScreen(list).flatMap(({ part, index: block }) =>
    partsOnScreen(part).map(({ index, top }) => ({ place: block * rowsInBlock + index, top })),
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
