import { ChartHost } from '../common/host'
import type { Given } from '../common/settings'
import { CartesianOptions } from './chart_options'
import { cartesianKind } from './state'

export const KivCartesianChart = (props: Given<CartesianOptions>) => (
  <ChartHost options={new CartesianOptions(props)} kind={cartesianKind} />
)
