import {
  AxisLabelIntersectAction,
  ChartDataLabelPosition,
  EdgeLabelPlacement,
  type MemberOf,
  TickPosition,
} from '../common/enums'
import { type Point, type Rect, rect, type Size, turn } from '../common/geometry'
import { roundHalves } from '../common/numbers'
import { type ChartTextStyle, measureText } from '../common/text'
import { type AxisScale, valueToCoefficient } from './convert'

export interface AxisLabel {
  text: string
  readonly value: number
  /** Of the text as it is drawn: wrapped and turned. */
  size: Size
  /** Counted from the top. */
  row: number
}

/** An axis as far as its labels go. */
interface LabelledAxis extends AxisScale {
  readonly visibleLabels: readonly AxisLabel[]
  readonly bounds: Rect
  readonly isZoomed: boolean
  labelAngle: number
  maximumLabelSize: Size
}

export const makeLabel = ({ settings, labelAngle }: LabelledAxis, text: string, value: number): AxisLabel => ({
  text,
  value,
  size: measureText(text, settings.labelStyle, labelAngle || undefined),
  row: 0,
})

/** Texts turn clockwise. Beside a vertical axis one that should turn the other way stays upright. */
export const labelAngleOf = ({ isHorizontal, settings: { labelRotation } }: LabelledAxis) =>
  isHorizontal ? turn(labelRotation) : Math.max(0, labelRotation)

/** Finds the room that the labels take, after turning, wrapping or stacking those of a horizontal axis that overlap. */
export function fitLabels(axis: LabelledAxis, plot: Rect) {
  const { settings, visibleLabels: labels } = axis
  const { labelIntersectAction: action, labelStyle } = settings
  if (axis.isHorizontal && action !== AxisLabelIntersectAction.none && isCrowded(axis, plot)) {
    if (action === AxisLabelIntersectAction.rotate45 || action === AxisLabelIntersectAction.rotate90) {
      axis.labelAngle = action === AxisLabelIntersectAction.rotate45 ? 45 : 90
      for (const label of labels) label.size = measureText(label.text, labelStyle, axis.labelAngle)
    }
    if (action === AxisLabelIntersectAction.wrap) {
      for (const label of labels) {
        label.text = textWrap(label.text, plot.width / labels.length, labelStyle)
        label.size = measureText(label.text, labelStyle, axis.labelAngle || undefined)
      }
    }
    if (action === AxisLabelIntersectAction.multipleRows) stackLabels(axis, plot)
  }
  axis.maximumLabelSize = labels.reduce(
    ({ width, height }, { size, row }) => ({
      width: Math.max(width, size.width),
      height: Math.max(height, size.height * (row + 1)),
    }),
    { width: 0, height: 0 },
  )
}

const leftEdge = (axis: LabelledAxis, plot: Rect, { value, size }: AxisLabel) =>
  plot.left + valueToCoefficient(value, axis) * plot.width - size.width / 2

function isCrowded(axis: LabelledAxis, plot: Rect) {
  const { isInversed, edgeLabelPlacement } = axis.settings
  const labels = axis.visibleLabels
  return labels.some((label, index) => {
    const next = labels[index + 1]
    if (!next) return false
    let left = leftEdge(axis, plot, label)
    if (index === 0 && edgeLabelPlacement === EdgeLabelPlacement.shift) {
      left = isInversed ? Math.min(left, plot.right - label.size.width) : Math.max(left, plot.left)
    }
    const nextLeft = leftEdge(axis, plot, next)
    return isInversed ? nextLeft + next.size.width > left : left + label.size.width > nextLeft
  })
}

/** Each label takes the first row in which it touches no other. */
function stackLabels(axis: LabelledAxis, plot: Rect) {
  const ends: number[] = []
  const labels = axis.settings.isInversed ? [...axis.visibleLabels].reverse() : axis.visibleLabels
  for (const label of labels) {
    const left = leftEdge(axis, plot, label)
    const free = ends.findIndex((end) => end <= left)
    label.row = free < 0 ? ends.length : free
    ends[label.row] = left + label.size.width
  }
}

/** Each word on a line of its own, cut to the width. */
const textWrap = (text: string, width: number, style: ChartTextStyle) =>
  text
    .split(' ')
    .map((word) => textTrim(word, width, style))
    .join('\n')

/** The longest beginning that fits with "..." after it. */
function textTrim(text: string, width: number, style: ChartTextStyle) {
  if (measureText(text, style).width <= width) return text
  let length = text.length - 1
  while (length > 0 && measureText(`${text.slice(0, length)}...`, style).width > width) length--
  return `${text.slice(0, Math.max(0, length))}...`
}

interface PlacedLabel {
  readonly text: string
  readonly box: Rect
}

/** The labels that are drawn, and where. */
export function placeLabels(axis: LabelledAxis): PlacedLabel[] {
  return axis.visibleRange ? (axis.isHorizontal ? placeInRows : placeInColumn)(axis) : []
}

/** How far labels stand from the axis line: clear of the ticks, when these are on their side. */
function tickRoom({ settings }: LabelledAxis) {
  const { labelPosition, tickPosition, majorTickLines } = settings
  return isOutside(labelPosition) === isOutside(tickPosition) ? majorTickLines.size : 0
}

const isOutside = (position: MemberOf<typeof ChartDataLabelPosition> | MemberOf<typeof TickPosition>) =>
  position === ChartDataLabelPosition.outside || position === TickPosition.outside

function placeInColumn(axis: LabelledAxis): PlacedLabel[] {
  const { settings, bounds, maximumLabelSize, visibleLabels } = axis
  const { edgeLabelPlacement, labelIntersectAction, labelPosition, opposedPosition } = settings
  const room = tickRoom(axis) + 5
  const isRightOfLine = isOutside(labelPosition) === opposedPosition
  const placed = visibleLabels.map(({ text, value, size: { width, height } }) => {
    const column = isOutside(labelPosition) ? width : maximumLabelSize.width
    const left = isRightOfLine ? bounds.left + room : bounds.left - room - column
    const middle = bounds.bottom - valueToCoefficient(value, axis) * bounds.height
    return { text, value, box: rect(left, middle - height / 2, width, height) }
  })
  const isHiding = labelIntersectAction === AxisLabelIntersectAction.hide
  const shown = isHiding
    ? inRhythm(axis, placed, (one, next) => one.bottom > next.top && next.bottom > one.top)
    : placed
  if (edgeLabelPlacement === EdgeLabelPlacement.hide) return shown.slice(1, -1)
  if (edgeLabelPlacement === EdgeLabelPlacement.none) return shown
  return shown.map(({ text, box }) => ({
    text,
    box: rect(box.left, Math.max(bounds.top, box.top), box.width, box.height),
  }))
}

/** Labels any closer would read as one. */
const textGap = 3

function placeInRows(axis: LabelledAxis): PlacedLabel[] {
  const { settings, bounds, maximumLabelSize, visibleLabels } = axis
  const { edgeLabelPlacement, labelIntersectAction, labelPosition, labelRotation, opposedPosition } = settings
  const isBelowLine = isOutside(labelPosition) !== opposedPosition
  const gap = tickRoom(axis) + (isBelowLine && opposedPosition ? 0 : 3)
  const start = isBelowLine ? bounds.top + gap : bounds.top - gap - maximumLabelSize.height
  const shift = (left: number, width: number) => Math.min(Math.max(left, bounds.left), bounds.right - width)
  // In the whole range the first label stays, and the others keep their distance from where it stands in the end.
  const isWhole = edgeLabelPlacement === EdgeLabelPlacement.shift && !axis.isZoomed
  const placed = visibleLabels.map(({ text, value, size: { width, height }, row }) => {
    const middle = roundHalves(bounds.left + valueToCoefficient(value, axis) * bounds.width)
    const left = middle - width / 2
    return { text, value, box: rect(isWhole ? shift(left, width) : left, start + row * height, width, height) }
  })
  const overlap = (one: Rect, other: Rect) => one.left < other.right + textGap && other.left < one.right + textGap
  const isHiding = labelIntersectAction === AxisLabelIntersectAction.hide && labelRotation % 180 === 0
  const shown: PlacedLabel[] = isHiding ? inRhythm(axis, placed, overlap) : placed

  const [first, last] = [0, shown.length - 1]
  return shown.flatMap(({ text, box }, index) => {
    const { left, right, top, width, height } = box
    const fits = left >= bounds.left && right <= bounds.right
    if (fits || (index !== first && index !== last) || edgeLabelPlacement === EdgeLabelPlacement.none)
      return { text, box }
    if (edgeLabelPlacement === EdgeLabelPlacement.hide) return []
    const shifted = rect(shift(left, width), top, width, height)
    const neighbour = shown[index === first ? first + 1 : last - 1]
    return isHiding && neighbour && overlap(shifted, neighbour.box) ? [] : { text, box: shifted }
  })
}

/** Every label, or every second, third and so on, until none overlaps the next. The same ones stay while the axis moves. */
function inRhythm<L extends PlacedLabel & { readonly value: number }>(
  { visibleRange }: LabelledAxis,
  labels: readonly L[],
  overlap: (one: Rect, next: Rect) => boolean,
): L[] {
  const { interval } = visibleRange!
  const first = Math.round((labels[0]?.value ?? 0) / interval)
  for (let step = 1; ; step++) {
    const some = labels.filter(({ value }) => (first + Math.round((value - labels[0].value) / interval)) % step === 0)
    if (some.length < 2 || !some.some(({ box }, index) => index > 0 && overlap(some[index - 1].box, box))) return some
  }
}

/** Where `drawText` puts a text: a turned one by its middle, any other by its corner. */
export const textPoint = ({ left, top, width, height }: Rect, angle: number): Point =>
  angle > 0 ? { x: left + width / 2, y: top + height / 2 } : { x: left, y: top }
