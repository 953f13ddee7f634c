import { AxisOrientation, ChartDataLabelPosition, TickPosition } from '../common/enums'
import { type Rect, rect, type Size } from '../common/geometry'
import { AxisState } from './axis'
import type { CartesianOptions } from './chart_options'
import { calculatePlotOffset } from './convert'
import { type BoundSeries, type CartesianPass, type Side, sides } from './pass'
import { SeriesState } from './series'

export function bindSeries(options: CartesianOptions, isShown: (index: number) => boolean): BoundSeries {
  const { primaryXAxis, primaryYAxis, isTransposed: isInverted } = options
  const axes = [
    new AxisState(primaryXAxis, primaryXAxis.name ?? 'primaryXAxis'),
    new AxisState(primaryYAxis, primaryYAxis.name ?? 'primaryYAxis'),
    ...options.axes.map((axis) => new AxisState(axis, axis.name)),
  ]
  const named = (name: string | undefined) =>
    name === undefined ? undefined : axes.findLast((axis) => axis.name === name)
  const series = options.series.map((settings, index) => {
    const [xAxis, yAxis] = [named(settings.xAxisName) ?? axes[0], named(settings.yAxisName) ?? axes[1]]
    return new SeriesState(settings, index, isShown(index), xAxis, yAxis, isInverted, options.palette)
  })
  axes.forEach((axis, index) => {
    axis.series = series.filter(({ xAxis, yAxis }) => xAxis === axis || yAxis === axis)
    // An axis that no series names takes no part, unless it is a primary one.
    if (index > 1 && !axis.series.length) return
    const isXAxis = index === 0 || axis.series.some(({ xAxis }) => xAxis === axis)
    axis.orientation = isXAxis === isInverted ? AxisOrientation.vertical : AxisOrientation.horizontal
  })
  return { axes, series, isInverted }
}

/** Between an axis and the next one outside it. */
const axisPadding = 5

export function measureAxes(bound: BoundSeries, options: CartesianOptions, size: Size): CartesianPass {
  const containerRect = rect(0, 0, size.width, size.height)
  const titleGap = options.title.text ? 10 : 0
  const placed: Record<Side, AxisState[]> = { left: [], bottom: [], right: [], top: [] }
  const taken = (side: Side) => placed[side].reduce((sum, { totalSize }) => sum + totalSize, 0)
  const plotArea = () => {
    const [left, top] = [taken('left'), taken('top') + titleGap]
    const width = Math.max(0, size.width - left - taken('right'))
    return rect(left, top, width, Math.max(0, size.height - top - taken('bottom')))
  }

  // The vertical axes come first: what width they leave decides which labels of the horizontal ones fit.
  for (const isHorizontal of [false, true]) {
    const plot = plotArea()
    for (const axis of bound.axes) {
      if (!axis.orientation || axis.isHorizontal !== isHorizontal) continue
      axis.measure(size, plot, bound.isInverted)
      if (!axis.settings.isVisible) continue
      const { opposedPosition } = axis.settings
      const side = isHorizontal ? (opposedPosition ? 'top' : 'bottom') : opposedPosition ? 'right' : 'left'
      const room = roomAcross(axis, options.borderWidth)
      const isInnermost = !placed[side].length
      axis.totalSize = (isInnermost ? room.outside : room.outside + room.inside) + axisPadding
      placed[side].push(axis)
    }
  }
  const axisClipRect = plotArea()
  for (const side of sides) placeSide(placed[side], side, axisClipRect, options.borderWidth)
  for (const series of bound.series) {
    const offset = { x: series.xAxis.settings.plotOffset, y: series.yAxis.settings.plotOffset }
    series.plotRect = calculatePlotOffset(axisClipRect, offset)
  }
  return { ...bound, containerRect, axisClipRect, sides: placed }
}

/** What ticks and labels take on either side of the axis line. */
function roomAcross({ settings, isHorizontal, maximumLabelSize }: AxisState, padding: number) {
  const { majorTickLines, minorTickLines, minorTicksPerInterval, tickPosition, labelPosition } = settings
  const ticks = Math.max(majorTickLines.size, minorTicksPerInterval > 0 ? minorTickLines.size : 0) + padding
  const labels = (isHorizontal ? maximumLabelSize.height : maximumLabelSize.width) + padding
  const areTicksInside = tickPosition === TickPosition.inside
  const areLabelsInside = labelPosition === ChartDataLabelPosition.inside
  return {
    inside: (areTicksInside ? ticks : 0) + (areLabelsInside ? labels : 0),
    outside: (areTicksInside ? 0 : ticks) + (areLabelsInside ? 0 : labels),
  }
}

/** The innermost axis stands on the edge of the plot area, each further one beyond the one before. */
function placeSide(axes: readonly AxisState[], side: Side, plot: Rect, padding: number) {
  const outward = side === 'left' || side === 'top' ? -1 : 1
  let line = plot[side]
  axes.forEach((axis, index) => {
    if (index) line += outward * (axisPadding + roomAcross(axis, padding).inside)
    const { plotOffset } = axis.settings
    axis.bounds = axis.isHorizontal
      ? rect(plot.left + plotOffset, line, plot.width - 2 * plotOffset, axis.totalSize)
      : rect(line, plot.top + plotOffset, axis.totalSize, plot.height - 2 * plotOffset)
    line += outward * axis.totalSize
  })
}
