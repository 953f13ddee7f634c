import { getBulletins, getOverview, getProfitTrends, getRank } from '../../api/main'
import { loadPermissions, loadUserInfo } from '../../components/signed_in_user'
import { type AnyAction, Lifecycle } from '../../framework/action'
import { type Context, effectOf } from '../../framework/component'
import { Refusal } from '../../model/refusal'
import { MainAction } from './action'
import type { MainState, Progress, Section } from './state'

export const buildEffect = effectOf<MainState>((on) => {
  on(Lifecycle.changedDependencies, _onInit)
  on(Lifecycle.uncovered, _onInit)
  on(MainAction.initBulletins, loading('bulletins', getBulletins, MainAction.updateBulletins))
  on(MainAction.initOverview, loading('overview', getOverview, MainAction.updateOverview))
  on(MainAction.initProfitTrend, loading('profitTrend', getProfitTrends, MainAction.updateProfitTrend))
  on(MainAction.initRank, loading('rank', getRank, MainAction.updateRank))
})

/** Loads what is missing. The sections come side by side, in any order. */
async function _onInit(context: Context<MainState>) {
  await loadUserInfo(context)
  await loadPermissions(context)
  const { bulletins, mainOverview, mainProfitTrends, ranks } = context.state
  if (bulletins.length === 0) void context.dispatch(MainAction.initBulletins())
  if (mainOverview.clientCount === 0) void context.dispatch(MainAction.initOverview())
  if (mainProfitTrends.length === 0) void context.dispatch(MainAction.initProfitTrend())
  if (ranks.length === 0) void context.dispatch(MainAction.initRank())
}

/** Asks for one section; without an answer it keeps what it showed. Only the answer to the newest request counts. */
function loading<T>(
  section: Section,
  ask: (context: Context) => Promise<T | Refusal | undefined>,
  update: (it: T) => AnyAction,
) {
  let newest = 0
  return async (context: Context<MainState>) => {
    const request = ++newest
    const change = (progress: Progress) => void context.dispatch(MainAction.changeProgress({ [section]: progress }))
    // A section that is known to be empty asks again in silence.
    if (context.state.progress[section] === 'failed') change('loading')
    const answer = await ask(context)
    if (request !== newest) return
    if (!answer || answer instanceof Refusal) return change('failed')
    void context.dispatch(update(answer))
    change('loaded')
  }
}
