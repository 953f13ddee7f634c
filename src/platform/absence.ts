import { clock } from './clock'

const longAbsence = 5 * 60 * 1000

/** Runs `watcher` when the user comes back to the app after a while in others. */
export function watchReturn(watcher: () => void): void {
  let left = clock.now()
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) left = clock.now()
    else if (clock.now() - left > longAbsence) watcher()
  })
}

/** Runs `watcher` when the phone has a network again. */
export const watchNetwork = (watcher: () => void) => addEventListener('online', watcher)
