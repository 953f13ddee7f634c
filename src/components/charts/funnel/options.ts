import { SmartLabelMode } from '../common/enums'
import { ChartOptions } from '../common/options'
import { PointSeries } from '../common/points'
import { type DataSource, type SeriesOptions, takeSeries } from '../common/series'
import { type Given, take } from '../common/settings'

/** Sizes are texts: pixels ("30") or a share of the chart's width or height ("80%"). */
export class FunnelSeries<T = unknown> extends PointSeries {
  readonly type = 'funnel'
  readonly width: string = '80%'
  readonly height: string = '80%'
  readonly neckWidth: string = '20%'
  readonly neckHeight: string = '20%'
  /** The share of the height that is left free between the segments, from 0 to 1. */
  readonly gapRatio: number = 0

  constructor({ textFieldMapper, ...given }: FunnelSeriesOptions<T> = {}) {
    super()
    takeSeries(this, { ...given, dataLabelMapper: textFieldMapper })
  }
}

type FunnelSeriesOptions<T> = SeriesOptions<FunnelSeries, Omit<DataSource<T>, 'dataLabelMapper'>> & {
  readonly textFieldMapper?: DataSource<T>['dataLabelMapper']
}

export class FunnelChartOptions extends ChartOptions {
  readonly series = new FunnelSeries()
  /** What becomes of a label that overlaps another or doesn't fit its segment. */
  readonly smartLabelMode: SmartLabelMode = SmartLabelMode.hide

  constructor(given?: Given<FunnelChartOptions>) {
    super()
    take(this, given)
  }
}
