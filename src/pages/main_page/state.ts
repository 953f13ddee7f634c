import { type GlobalState, initialGlobalState } from '../../global_store/store'
import { MainOverview, type MainProfitTrend, type MainRank } from '../../model/board'
import type { Bulletin } from '../../model/office'

/** What the ticker tells the screen. */
export interface TickerController {
  /** Place of the shown title; nothing until the ticker has moved once. */
  index?: number
}

/** How the newest request for a section of the board stands. */
export type Progress = 'loading' | 'loaded' | 'failed'
export type Section = 'bulletins' | 'overview' | 'profitTrend' | 'rank'

export interface MainState extends GlobalState {
  readonly bulletins: readonly Bulletin[]
  readonly bulletinController: TickerController
  readonly mainOverview: MainOverview
  readonly mainProfitTrends: readonly MainProfitTrend[]
  readonly ranks: readonly MainRank[]
  readonly progress: Readonly<Record<Section, Progress>>
}

export const initState = (): MainState => ({
  ...initialGlobalState,
  bulletins: [],
  bulletinController: {},
  mainOverview: MainOverview.fromJson({}),
  mainProfitTrends: [],
  ranks: [],
  progress: { bulletins: 'loading', overview: 'loading', profitTrend: 'loading', rank: 'loading' },
})
