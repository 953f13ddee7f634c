import { getMenuCount } from '../../../common/preferences'
import { BoardLoader } from '../../../components/board/loader'
import type { MainOverview, MainRank } from '../../../model/board'
import type { MenuItem } from '../../../model/user'

/** How many of the user's customers go back to the pool within three and within seven days. */
export interface TripCounts {
  readonly threeCount?: number
  readonly sevenCount?: number
}

/** The code of the charts. It is fetched while the figures are on their way. */
export type Charts = typeof import('./charts')

export const initState = () => ({
  banners: [] as readonly string[],
  menus: [] as readonly MenuItem[],
  /** How many items the menu has; until it has come, how many it had last time, so that its place is as high. */
  menuCount: getMenuCount(),
  tripCounts: {} as TripCounts,
  overview: undefined as MainOverview | undefined,
  ranks: [] as readonly MainRank[],
  charts: undefined as Charts | undefined,
  loader: new BoardLoader<'banners' | 'menus' | keyof TripCounts | 'overview' | 'ranks' | 'charts'>(),
})

export type HomeState = Readonly<ReturnType<typeof initState>>
