import { LabelPlacement, TickPosition } from '../common/enums'
import { type Rect, rectOfEdges } from '../common/geometry'
import { roundHalves } from '../common/numbers'
import type { ChartTheme } from '../common/theme'
import type { AxisState } from './axis'
import { valueToCoefficient } from './convert'
import { CategoryAxis, type LineStyle, type TickStyle } from './options'

type LineKind = 'axisLine' | 'majorGridLines' | 'minorGridLines' | 'majorTickLines' | 'minorTickLines'

/** The theme's colour for each kind; ticks and grid lines of one axis change with the layer that asks for them. */
export const lineColors: Readonly<Record<LineKind, keyof ChartTheme>> = {
  axisLine: 'axisLineColor',
  majorGridLines: 'majorGridLineColor',
  minorGridLines: 'minorGridLineColor',
  majorTickLines: 'majorTickLineColor',
  minorTickLines: 'minorTickLineColor',
}

/** A straight line from one corner of its box to the other. */
interface AxisLineShape {
  readonly kind: LineKind
  readonly box: Rect
}

/** The line of an axis, its ticks and its grid. Ticks that point into the plot area are drawn above the series. */
export function linesOf(axis: AxisState, plot: Rect, plotAreaBorderWidth: number, isInside: boolean): AxisLineShape[] {
  const { settings, bounds, isHorizontal, visibleRange } = axis
  const { axisLine, majorTickLines, majorGridLines, minorGridLines, minorTickLines } = settings
  const { opposedPosition, tickPosition, plotOffset, minorTicksPerInterval } = settings
  const lines: AxisLineShape[] = []
  const isDrawn = ({ width }: LineStyle | TickStyle) => width > 0

  const [start, end] = isHorizontal ? [bounds.left, bounds.right] : [bounds.top, bounds.bottom]
  const line = isHorizontal ? bounds.top : bounds.left
  const add = (kind: LineKind, from: number, to: number, acrossFrom: number, acrossTo: number) =>
    lines.push({
      kind,
      box: isHorizontal ? rectOfEdges(from, acrossFrom, to, acrossTo) : rectOfEdges(acrossFrom, from, acrossTo, to),
    })
  const addGridLine = (kind: LineKind, at: number) =>
    isHorizontal ? add(kind, at, at, plot.top, plot.bottom) : add(kind, at, at, plot.left, plot.right)

  if (!isInside && isDrawn(axisLine)) add('axisLine', start - plotOffset, end + plotOffset, line, line)
  if (!visibleRange || !(isDrawn(majorTickLines) || isDrawn(majorGridLines))) return lines

  const isTickLayer = (tickPosition === TickPosition.inside) === isInside
  const outward = isHorizontal === opposedPosition ? -1 : 1
  const direction = tickPosition === TickPosition.inside ? -outward : outward
  // A tick starts at the outer edge of the axis line.
  const tickStart = line + (isHorizontal ? -1 : 1) * (1 - axisLine.width / 2)

  const ticks = tickValues(axis)
  ticks.forEach((value, index) => {
    const at = pixelOf(axis, value)
    const isOnAxis = at > start - 1 && at < end + 1 // It stands on a whole pixel, the ends of the axis need not.
    if (isOnAxis && !isInside && isDrawn(majorGridLines)) {
      const isFirst = index === 0
      const isLast = index === ticks.length - 1
      // Along the border a horizontal grid line would only thicken it.
      const isClear = start < at - majorGridLines.width && at + majorGridLines.width < end
      const isAxisSide = opposedPosition ? isLast : isFirst
      const isOnBorder = plotAreaBorderWidth > 0 && !(isAxisSide && !isDrawn(axisLine))
      if (isHorizontal || plotOffset > 0 || isClear || ((isFirst || isLast) && !isOnBorder)) {
        addGridLine('majorGridLines', at)
      }
    }
    for (let minor = 1; minor <= minorTicksPerInterval; minor++) {
      const minorValue = value + (visibleRange.interval * minor) / (minorTicksPerInterval + 1)
      if (minorValue <= visibleRange.minimum || minorValue >= visibleRange.maximum) continue
      const minorAt = pixelOf(axis, minorValue)
      if (!isInside && isDrawn(minorGridLines)) addGridLine('minorGridLines', minorAt)
      if (isTickLayer && isDrawn(minorTickLines)) {
        add('minorTickLines', minorAt, minorAt, line, line + direction * minorTickLines.size)
      }
    }
    if (isOnAxis && isTickLayer && isDrawn(majorTickLines)) {
      add('majorTickLines', at, at, tickStart, tickStart + direction * majorTickLines.size)
    }
  })
  return lines
}

/** Ticks stand at the labels, or frame the slots of a category axis. */
function tickValues({ settings, visibleLabels, visibleRange }: AxisState): number[] {
  const values = visibleLabels.map(({ value }) => value)
  if (!(settings instanceof CategoryAxis) || settings.labelPlacement === LabelPlacement.onTicks) return values
  return values.length ? [...values, values.at(-1)! + visibleRange!.interval].map((value) => value - 0.5) : []
}

/** The place of a value along its axis; vertical lines and the labels below them stand on whole pixels. */
function pixelOf(axis: AxisState, value: number): number {
  const coefficient = valueToCoefficient(value, axis)
  const { left, bottom, width, height } = axis.bounds
  return axis.isHorizontal ? roundHalves(left + coefficient * width) : bottom - coefficient * height
}
