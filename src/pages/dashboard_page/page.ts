import { loadPermissions, loadUserInfo } from '../../components/signed_in_user'
import { Lifecycle } from '../../framework/action'
import { type Context, effectOf, page, reducerOf } from '../../framework/component'
import { DashboardAction, type DashboardState, initState, slots } from './tabs'
import { DashboardView } from './view'

/** The five tabs of the signed-in user. */
export const DashboardPage = page({
  initState,
  buildEffect: effectOf<DashboardState>((on) => {
    on(Lifecycle.changedDependencies, _onInit)
    on(Lifecycle.uncovered, _onInit)
  }),
  buildReducer: reducerOf<DashboardState>((on, put) => on(DashboardAction.changeTab, put('currentIndex'))),
  buildView: DashboardView,
  slots,
})

function _onInit(context: Context) {
  void loadUserInfo(context)
  void loadPermissions(context)
}
