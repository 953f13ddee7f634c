import type { CartesianChart } from '../cartesian/chart_options'
import type { CartesianPass } from '../cartesian/pass'
import type { LineSegment, SeriesState } from '../cartesian/series'
import { SelectionType } from '../common/enums'
import type { Point } from '../common/geometry'
import { distance } from '../common/path'
import { withOpacity } from '../common/theme'

/** How far a touch may be from a line. */
const reach = 20

/** Which pieces of the lines are selected. Once one is, the others stand back. */
export class LineSelection {
  #selected: ReadonlySet<LineSegment> = new Set()
  #others: ReadonlySet<LineSegment> = new Set()

  constructor(private readonly chart: CartesianChart) {}

  /** What the series select themselves; each new layout but one of another size begins with it. */
  begin(pass: CartesianPass) {
    const series = pass.series.filter(
      ({ settings }) => settings.selectionSettings.enable && settings.initialSelectedDataIndexes.length,
    )
    const chosen = series.flatMap(({ segments, settings }) =>
      segments.filter((_, index) => settings.initialSelectedDataIndexes.includes(index)),
    )
    this.#choose(chosen, series)
  }

  /** Touching what is selected lets it go. */
  select(at: Point) {
    const { series } = this.chart.pass!
    const { selectionType, enableMultiSelection } = this.chart.options
    const selectable = series.filter(({ settings }) => settings.selectionSettings.enable)
    const touched = selectable.findLast((each) => segmentAt(each, at) >= 0)
    if (!touched) return
    const index = segmentAt(touched, at)
    const isCluster = selectionType === SelectionType.cluster
    const group = isCluster
      ? selectable.flatMap(({ segments }) => segments[index] ?? [])
      : selectionType === SelectionType.series
        ? touched.segments
        : [touched.segments[index]]
    const kept = enableMultiSelection ? [...this.#selected].filter((segment) => !group.includes(segment)) : []
    const isLetGo = this.#selected.has(touched.segments[index])
    const chosen = isLetGo ? kept : [...kept, ...group]
    this.#choose(chosen, chosen.length ? (isCluster ? selectable : series) : [])
    this.chart.seriesRepaintNotifier.increment()
  }

  #choose(chosen: readonly LineSegment[], among: readonly SeriesState[]) {
    this.#selected = new Set(chosen)
    const segments = among.flatMap(({ segments }) => segments)
    this.#others = new Set(segments.filter((segment) => !this.#selected.has(segment)))
  }

  /** How a line is drawn while something is selected: its border's width, and more or less of each piece's colour. */
  lookOf({ segments, settings }: SeriesState) {
    const takesPart = (segment: LineSegment) => this.#selected.has(segment) || this.#others.has(segment)
    if (this.#selected.size + this.#others.size === 0 || !segments.some(takesPart)) return undefined
    const { selectedOpacity, unselectedOpacity } = settings.selectionSettings
    return {
      width: settings.borderWidth,
      colorOf: (segment: LineSegment) =>
        withOpacity(segment.color, this.#selected.has(segment) ? selectedOpacity : unselectedOpacity),
    }
  }
}

/** The index of the nearest piece within reach, or -1. */
function segmentAt(series: SeriesState, at: Point): number {
  let nearest = reach
  let found = -1
  series.segments.forEach(({ from, to }, index) => {
    const away = distanceToLine(at, series.locate(from), series.locate(to))
    if (away > nearest || (away === nearest && found >= 0)) return
    nearest = away
    found = index
  })
  return found
}

function distanceToLine(point: Point, from: Point, to: Point) {
  const [x, y] = [to.x - from.x, to.y - from.y]
  const share = ((point.x - from.x) * x + (point.y - from.y) * y) / (x * x + y * y || 1)
  const along = Math.min(1, Math.max(0, share))
  return distance(point, { x: from.x + x * along, y: from.y + y * along })
}
