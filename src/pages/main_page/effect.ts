import { getBulletins, getOverview, getProfitTrends, getRank } from '../../api/main'
import { bringing } from '../../components/board/loader'
import { loadPermissions, loadUserInfo } from '../../components/signed_in_user'
import { Lifecycle } from '../../framework/action'
import { type Context, effectOf } from '../../framework/component'
import { MainAction } from './action'
import type { MainState } from './state'

export const buildEffect = effectOf<MainState>((on) => {
  on(Lifecycle.changedDependencies, _onInit)
  on(Lifecycle.uncovered, _onInit)
  on(MainAction.initBulletins, bringing('bulletins', getBulletins, MainAction.updateBulletins))
  on(MainAction.initOverview, bringing('overview', getOverview, MainAction.updateOverview))
  on(MainAction.initProfitTrend, bringing('profitTrend', getProfitTrends, MainAction.updateProfitTrend))
  on(MainAction.initRank, bringing('rank', getRank, MainAction.updateRank))
})

/** Loads what is missing or may have changed. The sections come side by side, in any order. */
async function _onInit(context: Context<MainState>) {
  void loadUserInfo(context)
  void loadPermissions(context)
  const { bulletins, mainOverview, mainProfitTrends, ranks, reading } = context.state
  const { isOutdated } = reading
  await reading.read(() =>
    Promise.all([
      (isOutdated || bulletins.length === 0) && context.dispatch(MainAction.initBulletins()),
      (isOutdated || mainOverview.clientCount === 0) && context.dispatch(MainAction.initOverview()),
      (isOutdated || mainProfitTrends.length === 0) && context.dispatch(MainAction.initProfitTrend()),
      (isOutdated || ranks.length === 0) && context.dispatch(MainAction.initRank()),
    ]),
  )
}
