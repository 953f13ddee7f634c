import type { ComponentProps } from 'react'
import { FlBarChart } from '../../components/bar_chart/fl_bar_chart'
import type { MainOverview, MainProfitTrend } from '../../model/board'
import { Strip } from '../../toolkit/pager/strip'
import styles from './charts.module.css'

const colors = [
  '#2196f3',
  '#f44336',
  '#ffeb3b',
  '#4caf50',
  '#9c27b0',
  '#00bcd4',
  '#ff5722',
  '#cddc39',
  '#3f51b5',
  '#e91e63',
  '#009688',
]

/** A shade at its edges says that there is more. */
export const ChartStrip = ({ className, children }: Pick<ComponentProps<typeof Strip>, 'className' | 'children'>) => (
  <Strip className={`${styles.strip} ${className}`}>{children}</Strip>
)

/** How many customers are in each status. More than three statuses scroll sideways. */
export function CustomerChart({ statusCounts, clientCount }: Pick<MainOverview, 'statusCounts' | 'clientCount'>) {
  const isWide = statusCounts.length > 3
  const share = (count: number) => (clientCount === 0 ? '0%' : `${((count * 100) / clientCount).toFixed(2)}%`)
  const chart = (
    <div style={{ width: statusCounts.length * (isWide ? 60 : 40) }}>
      <FlBarChart
        groups={statusCounts.map(({ count }, x) => ({ value: count, width: 16, color: colors[x % colors.length] }))}
        tooltip={(x) => String(statusCounts[x].count)}
        titles={(x) => `${statusCounts[x].title}\n${share(statusCounts[x].count)}`}
      />
    </div>
  )
  return isWide ? (
    <ChartStrip className={styles.wide}>{chart}</ChartStrip>
  ) : (
    <div className={styles.narrow}>{chart}</div>
  )
}

export const ProfitChart = ({ trends }: { readonly trends: readonly MainProfitTrend[] }) => (
  <div className={styles.profits} style={{ width: trends.length * 24 + 16 }}>
    <FlBarChart
      groups={trends.map(({ value }) => ({ value, width: 6, isRounded: true, color: '#3ec7e6' }))}
      titles={(x) => trends[x].day}
    />
  </div>
)
