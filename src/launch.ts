import { needsNewStart, restart } from './platform/release'

const offer = document.querySelector<HTMLElement>('#root > a')!

/** The launch image stays until all that the first screen needs has come, however weak the line. */
async function launch() {
  const app = await import('./main').catch(console.warn)
  if (app) return app.start()
  const isNeeded = await needsNewStart()
  if (isNeeded === true) return restart()
  if (isNeeded) offer.hidden = false
  setTimeout(launch, 2000)
}

offer.hidden = true // From now on the app itself tries again.
void launch()
