import { BoardLoader } from '../../../components/board/loader'
import { type GlobalState, initialGlobalState } from '../../../global_store/store'
import { MainOverview, type MainProfitTrend, type MainRank } from '../../../model/board'
import type { Bulletin } from '../../../model/office'

/** What the ticker tells the screen. */
export interface TickerController {
  /** Place of the shown title; nothing until the ticker has moved once. */
  index?: number
}

export interface MainState extends GlobalState {
  readonly bulletins: readonly Bulletin[]
  readonly bulletinController: TickerController
  readonly mainOverview: MainOverview
  readonly mainProfitTrends: readonly MainProfitTrend[]
  readonly ranks: readonly MainRank[]
  readonly loader: BoardLoader<'bulletins' | 'overview' | 'profitTrend' | 'rank'>
}

export const initState = (): MainState => ({
  ...initialGlobalState,
  bulletins: [],
  bulletinController: {},
  mainOverview: MainOverview.fromJson({}),
  mainProfitTrends: [],
  ranks: [],
  loader: new BoardLoader(),
})
