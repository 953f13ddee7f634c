import type { ChartState } from '../common/chart'
import { type ActivationMode, SelectionType, ZoomMode } from '../common/enums'
import type { Point } from '../common/geometry'
import { ChartOptions } from '../common/options'
import { type Given, Settings, take } from '../common/settings'
import type { Color } from '../common/theme'
import type { TouchLayer } from '../interaction/touch_layer'
import { type ChartAxis, type LineSeries, NumericAxis } from './options'
import type { CartesianPass } from './pass'

/** What painters, touches and behaviours of a chart with axes work on. */
export type CartesianChart = ChartState<CartesianOptions, CartesianPass>

/** The trackball and the crosshair follow the finger. They bring their code with their settings. */
export interface FollowerBehavior {
  readonly enable: boolean
  readonly activationMode: ActivationMode
  readonly shouldAlwaysShow: boolean
  readonly hideDelay: number
  makeLayer(chart: CartesianChart, newest: () => this): TouchLayer<Point>
}

export class ZoomPanBehavior extends Settings {
  readonly enablePinching: boolean = false
  readonly enableDoubleTapZooming: boolean = false
  readonly enablePanning: boolean = false
  readonly enableSelectionZooming: boolean = false
  readonly zoomMode: ZoomMode = ZoomMode.xy
  readonly maximumZoomLevel?: number
  readonly selectionRectBorderWidth: number = 1
  readonly selectionRectBorderColor?: Color
  readonly selectionRectColor?: Color

  constructor(given?: Given<ZoomPanBehavior>) {
    super()
    take(this, given)
  }
}

type Callback = (...about: unknown[]) => void

/** Everything a screen can set on a chart with axes. */
export class CartesianOptions extends ChartOptions {
  readonly plotAreaBorderColor: Color = 0xffdbdbdb
  readonly plotAreaBorderWidth: number = 0.7
  readonly primaryXAxis: ChartAxis = new NumericAxis()
  readonly primaryYAxis: ChartAxis = new NumericAxis()
  /** Further axes, chosen by their names. */
  readonly axes: readonly ChartAxis[] = []
  /** The x axis runs upwards and the y axis to the right. */
  readonly isTransposed: boolean = false
  readonly series: readonly LineSeries[] = []
  /** A `CrosshairBehavior` and a `TrackballBehavior`; without them neither is loaded. */
  readonly crosshairBehavior?: FollowerBehavior
  readonly trackballBehavior?: FollowerBehavior
  readonly zoomPanBehavior = new ZoomPanBehavior()
  readonly selectionType: SelectionType = SelectionType.point

  // The rest is kept, but nothing draws by it or calls it yet.
  readonly enableSideBySideSeriesPlacement: boolean = true
  readonly annotations?: readonly unknown[]
  readonly plotAreaBackgroundColor?: Color
  readonly plotAreaBackgroundImage?: string
  readonly onActualRangeChanged?: Callback
  readonly onAxisLabelRender?: Callback
  readonly onAxisLabelTapped?: Callback
  readonly onChartTapped?: Callback
  readonly onCrosshairPositionChanging?: Callback
  readonly onTrackballPositionChanging?: Callback
  readonly onZoomStart?: Callback
  readonly onZooming?: Callback
  readonly onZoomEnd?: Callback
  readonly onZoomReset?: Callback

  constructor(given?: Given<CartesianOptions>) {
    super()
    take(this, given)
  }
}
