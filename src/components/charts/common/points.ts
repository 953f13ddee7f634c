import type { LegendItem } from '../legend/layout'
import { ActivationMode, EmptyPointMode } from './enums'
import { valueText } from './numbers'
import { ChartSeries, type Datum } from './series'
import { type Color, paletteColor, transparent } from './theme'

/** One point of a chart without axes. A slice and a segment each add their own geometry. */
export interface PointInfo {
  readonly x: unknown
  /** Never negative: a share of a whole has no sign. What the reader sees is the text. */
  readonly size: number
  readonly valueText: string
  readonly text: string
  readonly fill: Color
  readonly borderColor: Color
  readonly borderWidth: number
  /** Of a radial bar: how much of the full angle it covers. */
  readonly share?: number
  /** False for a point that the legend switched off. It keeps its place, and so do the colours of the others. */
  readonly isVisible: boolean
}

interface Value extends Datum {
  readonly y: number
  readonly isEmpty: boolean
}

/** Gives the empty points their value. Those that stay without one are left out. */
export function fillEmptyPoints<D extends Datum>(data: readonly D[], mode: EmptyPointMode): (D & Value)[] {
  const values: (number | undefined)[] = []
  data.forEach(({ y }, index) => {
    const average = Math.abs((values[index - 1] ?? 0) + (data[index + 1]?.y ?? 0)) / 2
    values.push(y ?? (mode === EmptyPointMode.average ? average : mode === EmptyPointMode.zero ? 0 : undefined))
  })
  return data.flatMap((datum, index) => {
    const y = values[index]
    return y === undefined ? [] : { ...datum, y, isEmpty: datum.y === undefined }
  })
}

export function stylePoints<V extends Value>(
  values: readonly V[],
  series: ChartSeries,
  palette: readonly Color[],
  toggled: ReadonlySet<number>,
): (V & PointInfo)[] {
  return values.map((value, index) => {
    const { borderColor, borderWidth } = value.isEmpty ? series.emptyPointSettings : series
    const written = valueText(value.y, series.hasRealValues)
    return {
      ...value,
      size: Math.abs(value.y),
      valueText: written,
      text: value.text ?? written,
      fill: value.isEmpty ? series.emptyPointSettings.color : (value.color ?? paletteColor(palette, index)),
      borderColor: borderWidth ? borderColor : transparent,
      borderWidth,
      isVisible: !toggled.has(index),
    }
  })
}

export const sumOfPoints = (points: readonly PointInfo[]) =>
  points.reduce((sum, { size, isVisible }) => (isVisible ? sum + size : sum), 0)

/** What the series of charts without axes share: a touch may move one of their points out of line. */
export abstract class PointSeries extends ChartSeries {
  readonly explode: boolean = false
  readonly explodeAll: boolean = false
  readonly explodeIndex?: number
  /** How far, in pixels ("30") or as a share ("10%"). */
  readonly explodeOffset: string = '10%'
  readonly explodeGesture: ActivationMode = ActivationMode.singleTap
}

/** One entry a point. */
export const pointLegendItems = (points: readonly PointInfo[], series: PointSeries | undefined): LegendItem[] =>
  points.map(({ x, isVisible, fill, share }, index) => ({
    text: String(x),
    index,
    isOff: !isVisible,
    color: fill,
    iconType: series!.legendIconType,
    seriesType: series!.type,
    share,
  }))

/** What the tooltip says about a point, in the series' own words. */
export const tooltipTexts = ({ x, valueText }: PointInfo, { name }: PointSeries) => ({
  text: `${x} : ${valueText}`,
  tokens: { 'point.x': String(x), 'point.y': valueText, 'series.name': name },
})
