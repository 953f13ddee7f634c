import { getUpdateVersion } from '../../api/login'
import { getToken, getUpdateCheckTime, setUpdateCheckTime } from '../../common/preferences'
import { toDashboard, toLogin } from '../../common/routes'
import { surface } from '../../common/surface'
import { loadPermissions } from '../../components/signed_in_user'
import { type AnyAction, actions, actionType, Lifecycle } from '../../framework/action'
import { type Context, effectOf } from '../../framework/component'
import { clock } from '../../platform/clock'
import { setBarStatus } from '../../platform/device'

const SplashPageAction = actions('SplashPageAction', { toMain: actionType(), toLogin: actionType() })

export const buildEffect = effectOf((on) => {
  on(Lifecycle.init, () => setBarStatus(true))
  on(Lifecycle.changedDependencies, _init)
  on(SplashPageAction.toMain, toDashboard)
  on(SplashPageAction.toLogin, toLogin)
})

const timeBetweenChecks = 12 * 60 * 60 * 1000

/** Looks for a newer version twice a day, then goes on to the first screen. */
async function _init(context: Context) {
  const lastCheck = getUpdateCheckTime()
  const now = clock.now()
  if (lastCheck !== undefined && now - lastCheck <= timeBetweenChecks) return _initMenus(context)
  const version = (await getUpdateVersion(3000))?.version
  // A forced update is offered again at the next start.
  if (!version || version.isForce < 1) setUpdateCheckTime(now)
  if (version) surface.offerUpdate(context, version, () => _initMenus(context))
  else await _initMenus(context)
}

async function _initMenus(context: Context) {
  const isSignedIn = Boolean(getToken())
  if (isSignedIn) await loadPermissions(context)
  const next = isSignedIn ? SplashPageAction.toMain() : SplashPageAction.toLogin()
  setTimeout(goOn, 1000, context, next)
}

/** There is nothing to tap here, so where the next screen does not come, it is asked for again. */
function goOn(context: Context, next: AnyAction) {
  if (!context.isOpen) return
  void context.dispatch(next)
  setTimeout(goOn, 3000, context, next)
}
