import { getClient } from '../../../api/customer'
import { getMyBanners, getMyHomeMenus } from '../../../api/logined_info'
import { getOverview, getRank } from '../../../api/main'
import { setMenuCount } from '../../../common/preferences'
import { bringing } from '../../../components/board/loader'
import { Lifecycle } from '../../../framework/action'
import { type Context, effectOf } from '../../../framework/component'
import { listQuery } from '../../../model/paged'
import { HomeAction } from './action'
import type { HomeState, TripCounts } from './state'

const getMenus = bringing(
  'menus',
  (context) => getMyHomeMenus(context, { type: '' }),
  (menus) => {
    setMenuCount(menus.length)
    return HomeAction.changeMenus(menus)
  },
)
const getBanners = bringing('banners', getMyBanners, HomeAction.changeBanners)
const getCharts = bringing('charts', () => import('./charts').catch(() => undefined), HomeAction.changeCharts)

export const buildEffect = effectOf<HomeState>((on) => {
  on(Lifecycle.changedDependencies, _onInit)
  on(Lifecycle.uncovered, _onInit)
  on(HomeAction.toGetTrip, _onGetTrip)
  on(HomeAction.toGetOverView, bringing('overview', getOverview, HomeAction.changeOverView))
  on(HomeAction.toGetRank, bringing('ranks', getRank, HomeAction.changeRank))
})

/** Figures change all day, menus and banners don't. All come side by side; the charts follow what they show. */
function _onInit(context: Context<HomeState>) {
  if (context.state.menus.length === 0) void getMenus(context)
  if (context.state.banners.length === 0) void getBanners(context)
  void context.dispatch(HomeAction.toGetTrip())
  void showCharts(context)
  void context.dispatch(HomeAction.toGetRank())
}

async function showCharts(context: Context<HomeState>) {
  await context.dispatch(HomeAction.toGetOverView())
  if (!context.state.charts) await getCharts(context)
}

async function _onGetTrip(context: Context<HomeState>) {
  await countExpiring('threeCount', '3')(context)
  await countExpiring('sevenCount', '7')(context)
}

const countExpiring = (name: keyof TripCounts, date: string) =>
  bringing(
    name,
    async (context) =>
      (await getClient(context, { ...listQuery('assignedDate'), pageSize: '1', date })).pagination?.total,
    (count) => HomeAction.changeTrip({ [name]: count }),
  )
