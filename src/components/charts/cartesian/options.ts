import {
  AxisLabelIntersectAction,
  ChartAlignment,
  ChartDataLabelPosition,
  ChartRangePadding,
  DataMarkerType,
  EdgeLabelPlacement,
  LabelPlacement,
  TickPosition,
} from '../common/enums'
import { ChartSeries, type DataSource, type SeriesOptions, takeSeries } from '../common/series'
import { type Given, Settings, take } from '../common/settings'
import { ChartTextStyle } from '../common/text'
import { type Color, white } from '../common/theme'

/** The lines take their colours from the theme; a `color` of their own is kept, but not drawn. A width of 0 is no line. */
export class LineStyle extends Settings {
  readonly width: number = 1
  readonly color?: Color
  readonly dashArray?: readonly number[]

  constructor(given?: Given<LineStyle>) {
    super()
    take(this, given)
  }
}

export class TickStyle extends Settings {
  /** The length of a tick. */
  readonly size: number = 5
  readonly width: number = 1
  readonly color?: Color

  constructor(given?: Given<TickStyle>) {
    super()
    take(this, given)
  }
}

export class AxisTitle extends Settings {
  readonly text: string = ''
  readonly textStyle = new ChartTextStyle({
    fontFamily: 'Segoe UI',
    fontSize: 15,
    fontStyle: 'normal',
    fontWeight: 400,
  })
  readonly alignment: ChartAlignment = ChartAlignment.center

  constructor(given?: Given<AxisTitle>) {
    super()
    take(this, given)
  }
}

/** The small box that shows a value: at an axis for the crosshair and the zoom rectangle, at a point for the trackball. */
export class InteractiveTooltip extends Settings {
  readonly enable: boolean = true
  readonly color?: Color
  readonly borderColor?: Color
  readonly borderWidth: number = 0
  readonly textStyle = new ChartTextStyle({ fontFamily: 'Roboto', fontStyle: 'normal', fontWeight: 400, fontSize: 12 })
  readonly borderRadius: number = 5
  readonly arrowLength: number = 7
  readonly arrowWidth: number = 5
  readonly format?: string
  readonly connectorLineWidth: number = 1.5
  readonly connectorLineColor?: Color
  readonly connectorLineDashArray?: readonly number[]
  readonly decimalPlaces: number = 3

  constructor(given?: Given<InteractiveTooltip>) {
    super()
    take(this, given)
  }
}

/** What both kinds of axis have. The settings of the last group are kept, but nothing is laid out by them yet. */
export abstract class ChartAxis extends Settings {
  /** By which a series chooses its axis. */
  readonly name?: string
  readonly isVisible: boolean = true
  /** Values run from right to left, or from top to bottom. */
  readonly isInversed: boolean = false
  /** The axis stands on the far side of the plot area. */
  readonly opposedPosition: boolean = false
  readonly rangePadding: ChartRangePadding = ChartRangePadding.auto
  /** In whole degrees. */
  readonly labelRotation: number = 0
  readonly labelIntersectAction: AxisLabelIntersectAction = AxisLabelIntersectAction.hide
  readonly labelPosition: ChartDataLabelPosition = ChartDataLabelPosition.outside
  readonly tickPosition: TickPosition = TickPosition.outside
  readonly edgeLabelPlacement: EdgeLabelPlacement = EdgeLabelPlacement.none
  readonly minorTicksPerInterval: number = 0
  /** How many intervals suit 100 pixels of a vertical axis; a horizontal one gets about half as many. */
  readonly maximumLabels: number = 3
  readonly labelStyle = new ChartTextStyle({
    fontFamily: 'Normal',
    fontStyle: 'normal',
    fontWeight: 400,
    fontSize: 12,
  })
  readonly title = new AxisTitle()
  readonly axisLine = new LineStyle()
  readonly majorTickLines = new TickStyle()
  readonly minorTickLines = new TickStyle({ size: 3, width: 0.7 })
  readonly majorGridLines = new LineStyle({ width: 0.7 })
  readonly minorGridLines = new LineStyle({ width: 0.5 })
  /** Room between the ends of the axis and the edges of the plot area. */
  readonly plotOffset: number = 0
  /** The share of the range in view at first, and where it starts. */
  readonly zoomFactor: number = 1
  readonly zoomPosition: number = 0
  readonly interactiveTooltip = new InteractiveTooltip()
  /** Between two labels, in place of the computed one. */
  readonly interval?: number
  /** In place of the least and the greatest value; the range has its padding all the same. */
  readonly minimum?: number
  readonly maximum?: number

  readonly plotBands: readonly unknown[] = []
  readonly crossesAt?: unknown
  readonly associatedAxisName?: string
  readonly placeLabelsNearAxisLine: boolean = true
  readonly visibleMinimum?: number
  readonly visibleMaximum?: number
}

export class NumericAxis extends ChartAxis {
  readonly decimalPlaces: number = 3
  readonly labelFormat?: string
  readonly numberFormat?: unknown

  constructor(given?: Given<NumericAxis>) {
    super()
    take(this, given)
  }
}

/** Each different x text gets one slot, in the order of appearance. */
export class CategoryAxis extends ChartAxis {
  /** The first points of all series share the first slot, and so on, whatever their texts. */
  readonly arrangeByIndex: boolean = false
  readonly labelPlacement: LabelPlacement = LabelPlacement.betweenTicks

  constructor(given?: Given<CategoryAxis>) {
    super()
    take(this, given)
  }
}

export class MarkerSettings extends Settings {
  readonly isVisible: boolean = false
  readonly width: number = 8
  readonly height: number = 8
  readonly color: Color = white
  readonly shape: DataMarkerType = DataMarkerType.circle
  /** Kept, but not drawn: the border has the colour of the point or the series. */
  readonly borderColor?: Color
  readonly borderWidth: number = 2
  /** The address of the picture for the shape `image`. */
  readonly image?: string

  constructor(given?: Given<MarkerSettings>) {
    super()
    take(this, given)
  }
}

export class LineSeries<T = unknown> extends ChartSeries {
  readonly type = 'line'
  readonly xAxisName?: string
  readonly yAxisName?: string
  /** Of the legend icon; the line itself has the colour of the palette. */
  readonly color?: Color
  /** Kept, but not drawn. */
  readonly gradient?: unknown
  readonly width: number = 2
  readonly markerSettings = new MarkerSettings()
  /** A dash and a gap in turn; a gap of 0 makes a solid line. */
  readonly dashArray: readonly number[] = [0, 0]
  readonly isVisible: boolean = true
  readonly isVisibleInLegend: boolean = true
  readonly legendItemText?: string

  constructor(given: SeriesOptions<LineSeries, DataSource<T>> = {}) {
    super()
    takeSeries(this, given)
  }
}
