import { loadPermissions, loadUserInfo } from '../../components/signed_in_user'
import { Lifecycle } from '../../framework/action'
import { type Context, effectOf } from '../../framework/component'
import { HomeAction } from './home/action'
import type { DashboardState } from './state'

export const buildEffect = effectOf<DashboardState>((on) => {
  on(Lifecycle.changedDependencies, _onInit)
  on(Lifecycle.uncovered, _onUncovered)
})

async function _onInit(context: Context) {
  await loadUserInfo(context)
  await loadPermissions(context)
}

/** The screen that has just closed may have changed what the home tab counts. */
function _onUncovered(context: Context) {
  void context.dispatch(HomeAction.toGetTrip())
  void context.dispatch(HomeAction.toGetOverView())
  void context.dispatch(HomeAction.toGetRank())
  return _onInit(context)
}
