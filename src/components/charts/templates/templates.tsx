import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import type { ChartAlignment } from '../common/enums'
import type { Point, Rect } from '../common/geometry'
import css from './templates.module.css'

/** Where a view of the application's stands over the plot. */
export interface TemplatePlace {
  readonly location: Point
  readonly width?: number
  readonly height?: number
  /** The template shows only if it lies wholly inside. */
  readonly clipRect: Rect
  readonly horizontalAlignment: ChartAlignment
  readonly verticalAlignment: ChartAlignment
}

export function Template({ place, children }: { readonly place: TemplatePlace; readonly children: ReactNode }) {
  const { location, width, height, clipRect, horizontalAlignment, verticalAlignment } = place
  const box = useRef<HTMLDivElement>(null)
  const [size, setSize] = useState({ width: 0, height: 0 })

  useLayoutEffect(() => {
    const { offsetWidth, offsetHeight } = box.current!
    if (offsetWidth !== size.width || offsetHeight !== size.height) {
      setSize({ width: offsetWidth, height: offsetHeight })
    }
  })

  const left = location.x - (size.width * horizontalAlignment.index) / 2
  const top = location.y - (size.height * verticalAlignment.index) / 2
  const isInside =
    left >= clipRect.left &&
    top >= clipRect.top &&
    left + size.width <= clipRect.right &&
    top + size.height <= clipRect.bottom
  return (
    <div
      ref={box}
      className={css.template}
      style={{ left, top, width, height, visibility: isInside ? undefined : 'hidden' }}
    >
      {children}
    </div>
  )
}
