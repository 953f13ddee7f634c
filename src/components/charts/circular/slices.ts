import type { Path, StyleOptions } from '../common/path'
import { ringPath } from '../common/shapes'
import type { CircularPass } from './layout'
import { CornerStyle, RadialBarSeries } from './options'

/**
 * A slice at one moment of the entry animation. On their first display the slices open one after the other; after that
 * each moves from its old place to its new one. Nothing is drawn of a slice without an angle.
 */
export function slicePath(pass: CircularPass, index: number, share: number, from?: CircularPass): Path | undefined {
  const { series, points, start } = pass
  const point = points[index]
  const former = from?.series?.type === series?.type ? from?.points : undefined
  const old = former?.[index]
  // What wasn't there before opens behind the last slice of those that were.
  const seam = series?.type === 'radialbar' ? start : (former?.at(-1)?.endAngle ?? start)
  const move = (to: number, before: number | undefined) => (before ?? to) + (to - (before ?? to)) * share
  const startAngle = move(point.startAngle, old?.startAngle ?? seam)
  const endAngle = move(point.endAngle, old?.endAngle ?? seam)
  const innerRadius = move(point.innerRadius, old?.innerRadius)
  const outerRadius = move(point.outerRadius, old?.outerRadius)
  if (endAngle - startAngle < 1e-6) return undefined

  const corners = series!.cornerStyle
  const startCap = corners === CornerStyle.bothCurve || corners === CornerStyle.startCurve
  const endCap = corners === CornerStyle.bothCurve || corners === CornerStyle.endCurve
  // The caps reach as far as flat ends would: the body between them is that much shorter.
  const cap = capAngle(innerRadius, outerRadius)
  const bodyStart = startAngle + (startCap ? cap : 0)
  const bodyEnd = Math.max(bodyStart, endAngle - (endCap ? cap : 0))
  return ringPath(point.center, innerRadius, outerRadius, bodyStart, bodyEnd, { startCap, endCap })
}

/** The angle that half the thickness of the ring covers in its middle. */
export const capAngle = (innerRadius: number, outerRadius: number) =>
  (Math.abs(outerRadius - innerRadius) / (innerRadius + outerRadius) / Math.PI) * 180

/** The grey rings that radial bars run on. */
export function tracks({ series, points, start, end }: CircularPass): { path: Path; style: StyleOptions }[] {
  if (!(series instanceof RadialBarSeries)) return []
  const { trackColor, trackBorderColor, trackBorderWidth } = series
  const style = { fill: trackColor, strokeColor: trackBorderColor, strokeWidth: trackBorderWidth }
  return points
    .filter(({ isVisible }) => isVisible)
    .map(({ center, innerRadius, outerRadius }) => ({
      path: ringPath(center, innerRadius, outerRadius, start, end),
      style,
    }))
}
