import type { CSSProperties } from 'react'
import { KivCartesianChart } from '../src/components/charts/cartesian/chart'
import type { CartesianOptions } from '../src/components/charts/cartesian/chart_options'
import { LineSeries } from '../src/components/charts/cartesian/options'
import type { Given } from '../src/components/charts/common/settings'

export const sales = [12, 18, 9, 22, 31, 27, 16]
export const visits = [5, 4, 8, 8, 6, 11, 9]

/** One value a month. */
export const line = (
  values: readonly (number | null)[],
  more: Given<LineSeries> = {},
  label = (index: number) => `${index + 1}月`,
) =>
  new LineSeries({
    dataSource: values,
    xValueMapper: (_, index) => label(index),
    yValueMapper: (value) => value,
    animationDuration: 0,
    ...more,
  })

export type Charts = Readonly<Record<string, Given<CartesianOptions> & { readonly style?: CSSProperties }>>

export const chartList = (charts: Charts) => () => (
  <div style={{ height: '100%', overflow: 'auto', background: '#fff' }}>
    {Object.entries(charts).map(([name, { style, ...options }]) => (
      <section key={name} style={{ height: 260, ...style }} aria-label={name}>
        <KivCartesianChart {...options} />
      </section>
    ))}
  </div>
)
