import { at, type Field, listOf, number, optional, type RecordOf, record, text } from './record'

/** One status of a chart and how many are in it. */
export const OverviewItem = record({ title: at('item', text), key: text, count: number })
export type OverviewItem = RecordOf<typeof OverviewItem>

/** The figures of the home board. */
export const MainOverview = record({
  customerCount: number,
  signedCustomer: number,
  datingCount: number,
  contractCount: number,
  clientCount: number,
  contractCounts: number,
  statusCounts: listOf(OverviewItem),
  contractStatusCounts: listOf(OverviewItem),
})
export type MainOverview = RecordOf<typeof MainOverview>

/** "12单" without its unit. A number has none. */
const withoutUnit: Field<string> = (json, key) =>
  typeof json[key] === 'number' ? text(json, key) : text(json, key).slice(0, -1)

/** A salesperson or a team in a ranking. */
export const MainRank = record({
  name: text,
  dept: text,
  num: withoutUnit,
  money: withoutUnit,
  avatar: optional(text),
  rank: number,
})
export type MainRank = RecordOf<typeof MainRank>

export const MainCountTrend = record({ day: text, count: number })
export type MainCountTrend = RecordOf<typeof MainCountTrend>

export const MainProfitTrend = record({ day: text, value: number })
export type MainProfitTrend = RecordOf<typeof MainProfitTrend>
