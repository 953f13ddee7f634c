import { AxisOrientation, ChartRangePadding, LabelPlacement } from '../common/enums'
import { type Rect, rect, type Size } from '../common/geometry'
import { labelText } from '../common/numbers'
import { measureText } from '../common/text'
import { type AxisLabel, fitLabels, labelAngleOf, makeLabel } from './axis_labels'
import { CategoryAxis, type ChartAxis, NumericAxis } from './options'
import {
  desiredIntervalCount,
  niceInterval,
  normalRange,
  rangeOf,
  roundRange,
  stepsOf,
  type VisibleRange,
  zoomedRange,
} from './range'

/** What an axis must know of a series that is drawn against it. */
interface Drawn {
  readonly isVisible: boolean
  readonly xAxis: AxisState
  readonly yAxis: AxisState
  readonly xExtremes?: VisibleRange
  readonly yExtremes?: VisibleRange
}

/** What a layout makes of the settings of an axis. */
export class AxisState {
  orientation: AxisOrientation | undefined
  /** The series drawn against this axis. */
  series: readonly Drawn[] = []
  /** The text of each slot of a category axis. */
  readonly categories: string[] = []
  readonly #slots = new Map<string, number>()
  /** The share of the actual range in view, and where it starts. */
  zoomFactor = 1
  zoomPosition = 0
  /** Nothing as long as a category axis has no points. */
  actualRange: VisibleRange | undefined
  visibleRange: VisibleRange | undefined
  visibleLabels: readonly AxisLabel[] = []
  maximumLabelSize: Size = { width: 0, height: 0 }
  /** Of the labels, in whole degrees. */
  labelAngle = 0
  /** Across the axis: ticks, labels and the gap to the next axis. */
  totalSize = 0
  /**
   * Runs along the plot area, less the plot offset at both ends. The top of a horizontal axis and the left of a
   * vertical one is its line.
   */
  bounds: Rect = rect(0, 0, 0, 0)

  constructor(
    readonly settings: ChartAxis,
    readonly name: string | undefined,
  ) {
    this.zoomTo(settings.zoomFactor, settings.zoomPosition)
  }

  /** Takes effect with the next layout. A window without a width would show nothing: the axis keeps its former one. */
  zoomTo(factor: number, position: number) {
    if (!(factor > 1e-9) || !Number.isFinite(factor + position)) return
    this.zoomFactor = Math.min(1, factor)
    this.zoomPosition = Math.min(1, Math.max(0, position))
  }

  /** The user zoomed or moved it. */
  get isTouched() {
    return this.zoomFactor !== this.settings.zoomFactor || this.zoomPosition !== this.settings.zoomPosition
  }

  get isHorizontal() {
    return this.orientation === AxisOrientation.horizontal
  }

  get isZoomed() {
    return this.zoomFactor < 1 || this.zoomPosition > 0
  }

  /** Where an x stands on this axis: as a number, or in the slot of its text. What is no number stands nowhere. */
  valueOf(x: unknown, index: number): number {
    const { settings, categories } = this
    if (!(settings instanceof CategoryAxis)) return Number(x)
    const text = String(x)
    if (settings.arrangeByIndex) {
      categories[index] = index in categories ? `${categories[index]}, ${text}` : text
      return index
    }
    const slot = this.#slots.get(text) ?? categories.push(text) - 1
    this.#slots.set(text, slot)
    return slot
  }

  /** Ranges, interval and labels for a chart area of this size; the width of the plot area decides what labels fit. */
  measure(area: Size, plot: Rect, isInverted: boolean) {
    const { settings } = this
    const length = this.isHorizontal ? area.width : area.height
    const count = desiredIntervalCount(length, this.isHorizontal, settings.maximumLabels)
    const data = this.dataRange()
    this.actualRange = data && this.rangeOver(data, length, count, this.isHorizontal === isInverted)
    this.visibleRange = this.actualRange && this.zoomed(this.actualRange, length, count)
    this.labelAngle = labelAngleOf(this)
    this.visibleLabels = this.visibleRange ? this.labelsOf(this.visibleRange) : []
    const { width, height } = this.maximumLabelSize
    fitLabels(this, plot)
    if (!this.isZoomed) return
    // The plot area stands still under the finger, whatever digits its labels lose on the way.
    const size = this.maximumLabelSize
    this.maximumLabelSize = { width: Math.max(width, size.width), height: Math.max(height, size.height) }
  }

  private dataRange(): VisibleRange | undefined {
    let [minimum, maximum] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY]
    for (const series of this.series) {
      const extremes = series.xAxis === this ? series.xExtremes : series.yAxis === this ? series.yExtremes : undefined
      if (!series.isVisible || !extremes) continue
      minimum = Math.min(minimum, extremes.minimum)
      maximum = Math.max(maximum, extremes.maximum)
    }
    const { settings } = this
    if (minimum > maximum) {
      if (settings instanceof CategoryAxis) return undefined
      ;[minimum, maximum] = [0, 5]
    }
    minimum = settings.minimum ?? minimum
    maximum = settings.maximum ?? maximum
    const isBetweenTicks = settings instanceof CategoryAxis && settings.labelPlacement === LabelPlacement.betweenTicks
    // A level line still needs a range with a height, also where adding 1 to a huge value changes nothing.
    const width = minimum === maximum && !isBetweenTicks ? Math.max(1, Math.abs(maximum) / 1e12) : 0
    return rangeOf(minimum, maximum + width)
  }

  /** The set interval counts, unless it never gets anywhere or leaves its values no room for their labels. */
  private isOwnInterval({ minimum, maximum, delta }: VisibleRange, length: number) {
    const { settings } = this
    const { interval = 0 } = settings
    const sizes = [minimum, maximum].map((value) => measureText(labelText(value, 3), settings.labelStyle))
    // The slots of a category axis go on without labels, as long as there is a pixel for each. Numbers need a little
    // air, all the more since the other axis takes its part of the length.
    const room =
      settings instanceof CategoryAxis
        ? 1
        : Math.max(...sizes.map(({ width, height }) => (this.isHorizontal ? width : height))) + 2
    return interval > 0 && delta > 0 && (delta / interval) * room <= Math.max(length, 1)
  }

  private rangeOver(data: VisibleRange, length: number, count: number, carriesValues: boolean): VisibleRange {
    const { interval } = this.settings
    const own = interval && this.padded(data, count, carriesValues, interval)
    return own && this.isOwnInterval(own, length) ? own : this.padded(data, count, carriesValues)
  }

  private padded(data: VisibleRange, count: number, carriesValues: boolean, own?: number): VisibleRange {
    const { settings } = this
    const isCategory = settings instanceof CategoryAxis
    const suited = (delta: number) => (isCategory ? Math.max(1, Math.floor(delta / count)) : niceInterval(delta, count))
    const interval = own ?? suited(data.delta)
    const isBetweenTicks = isCategory && settings.labelPlacement === LabelPlacement.betweenTicks
    const range = isBetweenTicks ? rangeOf(data.minimum - 0.5, data.maximum + 0.5) : data

    const auto = carriesValues ? ChartRangePadding.normal : ChartRangePadding.none
    const padding = settings.rangePadding === ChartRangePadding.auto ? auto : settings.rangePadding
    if (padding === ChartRangePadding.none) return { ...range, interval }
    if (padding !== ChartRangePadding.normal) {
      return roundRange(range.minimum, range.maximum, interval, padding === ChartRangePadding.additional ? 1 : 0)
    }
    const normal =
      isCategory && !isBetweenTicks
        ? rangeOf(range.minimum - 0.5, range.maximum + 0.5, interval)
        : normalRange(range.minimum, range.maximum, interval)
    // Far below zero the room around the values is many times their distance, and the interval of these too small for it.
    const isTooFine = own === undefined && normal.delta / interval > 2 * count + 2
    if (normal.minimum && !isTooFine) return normal
    const fresh = suited(isCategory && !normal.minimum ? range.delta : normal.delta)
    return { ...roundRange(normal.minimum, normal.maximum, fresh, 0), interval: own ?? fresh }
  }

  private zoomed(range: VisibleRange, length: number, count: number): VisibleRange {
    if (!this.isZoomed) return range
    const { settings } = this
    const visible = zoomedRange(range, this.zoomFactor, this.zoomPosition)
    const isOwn = this.isOwnInterval(visible, length)
    if (settings instanceof CategoryAxis) return isOwn ? { ...visible, interval: settings.interval! } : visible
    // Two labels at least: one alone shows no scale.
    const isOwnInView = isOwn && visible.delta >= 2 * settings.interval!
    return { ...visible, interval: isOwnInView ? settings.interval! : niceInterval(visible.delta, count) }
  }

  private labelsOf(range: VisibleRange): AxisLabel[] {
    const { settings } = this
    if (settings instanceof CategoryAxis) {
      return stepsOf(range, Math.ceil(range.minimum)).flatMap((value) => {
        const text = this.categoryText(Math.round(value))
        return text ? makeLabel(this, text, value) : []
      })
    }
    const decimalPlaces = settings instanceof NumericAxis ? settings.decimalPlaces : 3
    // In a part of the range the labels stay on the round values that they had in the whole.
    const first = this.isZoomed ? roundRange(range.minimum, range.maximum, range.interval, 0).minimum : range.minimum
    return stepsOf(range, first).flatMap((value) =>
      value < range.minimum ? [] : makeLabel(this, labelText(value, decimalPlaces), value),
    )
  }

  /** Where the axis carries values, slots without a text are labelled with their numbers, as far as the values go. */
  private categoryText(slot: number) {
    const isCounted = this.series.some(
      ({ yAxis, yExtremes }) => yAxis === this && yExtremes && slot < yExtremes.maximum + 1,
    )
    return this.categories[slot] ?? (isCounted && slot >= 0 ? String(slot) : '')
  }
}
