import { getCountTrends, getProfitTrends } from '../../../../api/main'
import { recordPage } from '../../../../components/record_page/record_page'
import type { Context } from '../../../../framework/component'
import type { Refusal } from '../../../../model/refusal'
import { TrendChart, type TrendLook } from './chart'

interface Options<T> extends TrendLook<T> {
  readonly title: string
  readonly load: (context: Context) => Promise<readonly T[] | Refusal | undefined>
}

/** A figure of the contracts, day by day. */
const trendPage = <T extends { readonly day: string }>({ title, load, ...look }: Options<T>) =>
  recordPage<readonly T[]>(title, {
    title,
    icon: 'back',
    isOnly: true,
    load,
    empty: [],
    view: (days) => <TrendChart days={days} {...look} />,
  })

export const CountTrendPage = trendPage({
  title: '合同走势',
  load: getCountTrends,
  figureOf: ({ count }) => count,
  name: '合同数',
  interval: 1,
})

export const ProfitTrendPage = trendPage({
  title: '收益走势',
  load: getProfitTrends,
  figureOf: ({ value }) => value,
  name: '合同金额',
})
