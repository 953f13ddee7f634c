import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import type { ChartAlignment } from '../common/enums'
import type { Point, Rect } from '../common/geometry'
import css from './templates.module.css'

/** A view of the application's that stands over the plot at a point of the chart. */
export interface TemplateInfo {
  readonly content: () => ReactNode
  readonly location: Point
  readonly width?: number
  readonly height?: number
  /** The template shows only if it lies wholly inside. */
  readonly clipRect: Rect
  readonly horizontalAlignment: ChartAlignment
  readonly verticalAlignment: ChartAlignment
}

export const Templates = ({ templates }: { templates: readonly TemplateInfo[] }) =>
  templates.map((template, index) => <Template key={index} {...template} />)

function Template(template: TemplateInfo) {
  const { content, location, width, height, clipRect, horizontalAlignment, verticalAlignment } = template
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
      {content()}
    </div>
  )
}
