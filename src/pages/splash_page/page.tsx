import { getUpdateVersion } from '../../api/login'
import { getToken, getUpdateCheckTime, setUpdateCheckTime } from '../../common/preferences'
import { toDashboard, toLogin } from '../../common/routes'
import { surface } from '../../common/surface'
import { loadPermissions } from '../../components/signed_in_user'
import { Lifecycle } from '../../framework/action'
import { type Context, effectOf, page } from '../../framework/component'
import { clock, shownFor } from '../../platform/clock'
import { setBarStatus } from '../../platform/device'
import { Spinner } from '../../toolkit/controls/spinner'
import styles from './page.module.css'

export const SplashPage = page({
  initState: () => ({}),
  buildEffect: effectOf((on) => {
    on(Lifecycle.init, () => setBarStatus(true))
    on(Lifecycle.changedDependencies, _init)
  }),
  buildView: () => (
    <div className={styles.splash}>
      <Spinner />
    </div>
  ),
})

const timeBetweenChecks = 12 * 60 * 60 * 1000
/** How long a slow server may hold the start. */
const patience = 3000
const pause = (time: number) => new Promise((resume) => setTimeout(resume, time))

/** Shows the launch image for a second at least, and goes on to the first screen. */
async function _init(context: Context) {
  const seen = pause(1000 - shownFor())
  let enough = pause(patience)
  // The time that somebody takes to decline is not the server's.
  if (await offerNewVersion(context)) enough = pause(patience)
  if (getToken()) await Promise.race([loadPermissions(context), enough])
  await seen
  // There is nothing to tap here, so where the next screen does not come, it is asked for again.
  while (context.isOpen) {
    await (getToken() ? toDashboard : toLogin)(context)
    if (context.isOpen) await pause(patience)
  }
}

/** Looks for a newer version twice a day. Gives false when there is none, true once the user has declined it. */
async function offerNewVersion(context: Context) {
  const lastCheck = getUpdateCheckTime()
  const now = clock.now()
  // A clock that was ahead for a while must not put it off until then.
  if (lastCheck !== undefined && Math.abs(now - lastCheck) <= timeBetweenChecks) return false
  const answer = await getUpdateVersion(patience)
  const version = answer?.version
  // Without an answer a forced update would stay unknown for half a day; a known one is offered at each start.
  if (answer && !(version && version.isForce >= 1)) setUpdateCheckTime(now)
  if (version) await new Promise<void>((decline) => surface.offerUpdate(context, version, decline))
  return version !== undefined
}
