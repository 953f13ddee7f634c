import { hasNewRelease, restart } from './platform/release'

/**
 * The launch image stays until all that the first screen needs has come, however weak the line. A page that the browser had
 * kept may name code that is gone.
 */
async function launch() {
  const app = await import('./main').catch(console.warn)
  if (app) app.start()
  else if (await hasNewRelease()) restart()
  else setTimeout(launch, 2000)
}

document.querySelector('#root > a')!.remove() // From now on the app itself tries again.
void launch()
