import type { ReactNode } from 'react'
import { ChartAlignment, enumeration, type MemberOf } from '../common/enums'
import { ChartOptions } from '../common/options'
import { PointSeries } from '../common/points'
import { type DataSource, type Datum, type SeriesOptions, takeSeries } from '../common/series'
import { type Given, Settings, take } from '../common/settings'
import { type Color, transparent } from '../common/theme'

export const CornerStyle = enumeration('CornerStyle', 'bothFlat', 'bothCurve', 'startCurve', 'endCurve')
export type CornerStyle = MemberOf<typeof CornerStyle>

/** What `groupTo` limits: how many points stand for themselves, or from which value on they do. */
export const CircularChartGroupMode = enumeration('CircularChartGroupMode', 'point', 'value')
export type CircularChartGroupMode = MemberOf<typeof CircularChartGroupMode>

interface CircularSource<T> extends DataSource<T> {
  /** The outer radius of one point. */
  readonly pointRadiusMapper?: (item: T, index: number) => string | null | undefined
}

export interface CircularDatum extends Datum {
  readonly radius?: string
}

/** Sizes are texts: pixels ("30") or a share ("80%"). Angles are whole degrees, clockwise from 12 o'clock. */
export abstract class CircularSeries extends PointSeries {
  abstract override readonly type: 'pie' | 'doughnut' | 'radialbar'
  declare data?: readonly CircularDatum[]
  readonly startAngle: number = 0
  /** The same as the start gives a full turn. */
  readonly endAngle: number = 360
  /** Of half the smaller side of the chart. */
  readonly radius: string = '80%'
  /** Of the outer radius. */
  readonly innerRadius: string = '50%'
  readonly groupMode?: CircularChartGroupMode
  readonly groupTo?: number
  /** Between the rings of radial bars. */
  readonly gap: string = '1%'
  readonly cornerStyle: CornerStyle = CornerStyle.bothFlat
  readonly enableSmartLabels: boolean = true
}

const takeCircular = <T>(series: CircularSeries, given: CircularSource<T>) =>
  takeSeries(series, given, (item: T, index) => ({ radius: given.pointRadiusMapper?.(item, index) ?? undefined }))

export class PieSeries<T = unknown> extends CircularSeries {
  readonly type = 'pie'

  constructor(given: SeriesOptions<CircularSeries, CircularSource<T>> = {}) {
    super()
    takeCircular(this, given)
  }
}

export class DoughnutSeries<T = unknown> extends CircularSeries {
  readonly type = 'doughnut'

  constructor({ strokeColor, strokeWidth, ...given }: DoughnutOptions<T> = {}) {
    super()
    takeCircular(this, { borderColor: strokeColor, borderWidth: strokeWidth, ...given })
  }
}

type DoughnutOptions<T> = SeriesOptions<CircularSeries, CircularSource<T>> & {
  readonly strokeColor?: Color
  readonly strokeWidth?: number
}

export class RadialBarSeries<T = unknown> extends CircularSeries {
  readonly type = 'radialbar'
  /** The value of a full bar; without it the sum of all. */
  readonly maximumValue?: number
  readonly trackColor: Color = 0xffeaeaea
  readonly trackBorderColor: Color = transparent
  readonly trackBorderWidth: number = 0

  constructor(given: SeriesOptions<RadialBarSeries, CircularSource<T>> = {}) {
    super()
    takeCircular(this, given)
  }
}

/** A view of the application's, placed by angle and radius from the centre. */
export class CircularChartAnnotation extends Settings {
  readonly content: ReactNode
  /** Degrees, clockwise from 3 o'clock. */
  readonly angle: number = 0
  readonly radius: string = '0%'
  /** Both above 0 make a box of that size, as a share of half the chart; otherwise the view has its own. */
  readonly height: string = '0%'
  readonly width: string = '0%'
  readonly horizontalAlignment: ChartAlignment = ChartAlignment.center
  readonly verticalAlignment: ChartAlignment = ChartAlignment.center

  constructor(given: Given<CircularChartAnnotation>) {
    super()
    take(this, given)
  }
}

export class CircularChartOptions extends ChartOptions {
  /** Only the first is drawn. */
  readonly series: readonly CircularSeries[] = []
  readonly centerX: string = '50%'
  readonly centerY: string = '50%'
  readonly annotations: readonly CircularChartAnnotation[] = []

  constructor(given?: Given<CircularChartOptions>) {
    super()
    take(this, given)
  }
}
