import { pointToValue } from '../cartesian/convert'
import type { CartesianPass } from '../cartesian/pass'
import type { CartesianChartPoint } from '../cartesian/points'
import type { SeriesState } from '../cartesian/series'
import { TrackballDisplayMode } from '../common/enums'
import { contains, grow, type Point } from '../common/geometry'
import { labelText } from '../common/numbers'

export interface TrackballPoint {
  readonly at: Point
  readonly label: string
}

/** What the trackball shows for a touch: the points of all series at the nearest place of the x axis. */
export function findTrackballPoints(pass: CartesianPass, touch: Point, mode: TrackballDisplayMode): TrackballPoint[] {
  const [along, across] = pass.isInverted ? (['y', 'x'] as const) : (['x', 'y'] as const)
  const inView = grow(pass.axisClipRect, 1)
  const points = pass.series
    .flatMap((series) =>
      nearestOf(series, touch).map((point) => ({ at: series.locate(point), label: labelText(point.yValue, 3) })),
    )
    .filter(({ at }) => contains(inView, at))
  const nearest = nearestAlong(points, touch, along)
  if (mode === TrackballDisplayMode.groupAllPoints) return nearest
  nearest.sort((a, b) => a.at[across] - b.at[across])
  return mode === TrackballDisplayMode.nearestPoint ? nearestAlong(nearest, touch, across) : nearest
}

/** All that stand at the smallest distance in one direction; of two places equally far away the later one counts. */
function nearestAlong(points: readonly TrackballPoint[], touch: Point, axis: 'x' | 'y'): TrackballPoint[] {
  const distance = ({ at }: TrackballPoint) => Math.abs(at[axis] - touch[axis])
  const nearest = points.reduce<TrackballPoint | undefined>(
    (best, point) => (best && distance(best) < distance(point) ? best : point),
    undefined,
  )
  return points.filter(({ at }) => Math.abs(at[axis] - nearest!.at[axis]) < 1e-6)
}

/** Several at the same x. A point without a value counts in the search, but doesn't show: its neighbours don't answer. */
function nearestOf({ isVisible, points, xAxis, plotRect }: SeriesState, touch: Point) {
  if (!isVisible) return []
  const value = pointToValue(xAxis, plotRect, touch)
  let nearest = Number.POSITIVE_INFINITY
  let found: CartesianChartPoint[] = []
  for (const point of points) {
    const distance = Math.abs(point.xValue - value)
    if (distance > nearest) continue
    nearest = distance
    if (found[0]?.xValue !== point.xValue) found = []
    found.push(point)
  }
  return found.filter(({ isGap, isDrop }) => !isGap && !isDrop)
}
