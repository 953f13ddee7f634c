import { type ComponentType, lazy, Suspense } from 'react'
import { getToken, watchToken } from './common/preferences'
import { changes } from './common/reading'
import { install } from './common/surface'
import { showToastMessage } from './common/toast'
import { BusyOverlay } from './components/loading_page/busy_overlay'
import { monitor } from './framework/monitor'
import type { Route } from './framework/navigator'
import type { FailureProps } from './framework/view'
import { GlobalAction } from './global_store/action'
import { GlobalStore } from './global_store/store'
import { watchNetwork, watchReturn } from './platform/absence'
import { noteEnlarging } from './platform/enlarged'
import { stayAboveKeyboard } from './platform/keyboard'
import { keepCode, restart } from './platform/release'
import { refuseStrayTaps } from './platform/stray_taps'
import { explainMissingCode, takeUpRelease } from './releases'
import { fetchAhead, routes } from './routes'
import { Dialog } from './toolkit/dialog'
import { followBackKey } from './toolkit/navigator/back_key'
import { NavigatorStack } from './toolkit/navigator/stack'
import { NavigatorView } from './toolkit/navigator/view'
import { ToastView, toaster } from './toolkit/toast'

const whenIdle = globalThis.requestIdleCallback ?? setTimeout

/** Its code comes when it is needed. Without that the place of the screen stays empty. */
const FailedPage = lazy<ComponentType<FailureProps>>(() =>
  import('./components/failed_page').then(
    ({ FailedPage }) => ({ default: FailedPage }),
    () => ({ default: () => null }),
  ),
)
const Failure = (props: FailureProps) => (
  <Suspense>
    <FailedPage {...props} />
  </Suspense>
)

/** Puts the parts of the app together and opens its first screen, or whatever `open` does. */
export function createApp(open = (stack: NavigatorStack): unknown => stack.startOver('splash')) {
  const stack = new NavigatorStack({
    load: async (route) => {
      await takeUpRelease(stack)
      return routes[route as Route]()
    },
    onRoute: (route) => {
      GlobalStore.store.dispatch(GlobalAction.changeRoute(route))
      if (route === 'login') whenIdle(() => fetchAhead(['dashboard']))
      // The figures of the first tab have the line to themselves.
      if (route === 'dashboard') setTimeout(whenIdle, 3000, () => fetchAhead().then(keepCode))
    },
    onLoadFailure: () => explainMissingCode(stack),
    closesInto: (route) => (getToken() && route !== 'splash' && route !== 'dashboard' ? 'dashboard' : undefined),
  })
  install({
    toast: toaster.show,
    dialog: ({ navigator }, content) => navigator.show<number>((entry) => <Dialog entry={entry} {...content} />).result,
    busy: ({ navigator }) => navigator.show((entry) => <BusyOverlay entry={entry} />),
    offerUpdate: (context, version, doneCallback) =>
      import('./components/update_version/offer_update').then(
        ({ offerUpdate }) => offerUpdate(context, version, doneCallback),
        doneCallback, // The present version goes on where the dialog cannot be fetched.
      ),
    startOver: (route) => void stack.startOver(route),
  })
  monitor.acted = (page, action) => console.debug(`${page} ${action} `)
  monitor.failed = (action, error) => {
    console.error(`${action} failed`, error)
    showToastMessage('请重试！')
  }
  followBackKey(stack)
  stayAboveKeyboard()
  noteEnlarging()
  refuseStrayTaps()
  if (getToken()) void fetchAhead(['dashboard']) // While the launch image is seen.
  // Someone has signed in or out in another window: nothing of the last user may stay in this one.
  watchToken(restart)
  watchReturn(changes.add) // Others have worked on meanwhile.
  // What is in sight is brought up to date at once, all else when it is seen again.
  const showAgain = () => stack.topPage?.store.showAgain()
  changes.watch(showAgain)
  watchNetwork(showAgain) // Whatever failed is asked for again.
  void open(stack)

  return (
    <>
      <NavigatorView stack={stack} failure={Failure} />
      <ToastView />
    </>
  )
}
