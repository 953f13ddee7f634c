import type { Given } from '../common/settings'
import { CartesianOptions } from './chart_options'
import { bindSeries, measureAxes } from './layout'
import { CategoryAxis, LineSeries } from './options'
import type { CartesianPass } from './pass'

type Row = readonly [x: unknown, y?: number | null]

export const line = (rows: readonly Row[], more: Given<LineSeries> = {}) =>
  new LineSeries({ dataSource: rows, xValueMapper: ([x]) => x, yValueMapper: ([, y]) => y, ...more })

/** Values for the texts a, b, c and so on. */
export const letters = (...values: readonly (number | null)[]) =>
  values.map((value, index): Row => [String.fromCharCode(97 + index), value])

/** A chart area 300 wide and 200 high, if not told otherwise, with categories along it and all series shown. */
export function layOut(
  given: Given<CartesianOptions>,
  zoom: readonly [factor: number, position: number] = [1, 0],
  height = 200,
): CartesianPass {
  const options = new CartesianOptions({ primaryXAxis: new CategoryAxis(), ...given })
  const bound = bindSeries(options, () => true)
  bound.axes[0].zoomTo(...zoom)
  return measureAxes(bound, options, { width: 300, height })
}
