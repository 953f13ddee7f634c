import { Reading } from '../../common/reading'
import { BoardLoader } from '../../components/board/loader'
import { MainOverview, type MainProfitTrend, type MainRank } from '../../model/board'
import type { Bulletin } from '../../model/office'

/** What the ticker tells the screen. */
export interface TickerController {
  /** Place of the shown title; nothing until the ticker has moved once. */
  index?: number
}

export const initState = () => ({
  bulletins: [] as readonly Bulletin[],
  bulletinController: {} as TickerController,
  mainOverview: MainOverview.fromJson({}),
  mainProfitTrends: [] as readonly MainProfitTrend[],
  ranks: [] as readonly MainRank[],
  reading: new Reading(),
  loader: new BoardLoader<'bulletins' | 'overview' | 'profitTrend' | 'rank'>(),
})

export type MainState = Readonly<ReturnType<typeof initState>>
