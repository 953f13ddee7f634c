import { lastImportFailed } from './pieces'

/** The page is about to go: a jump in its history would call that off. */
export let isRestarting = false
let timer: ReturnType<typeof setTimeout> | undefined

/** Starts the app anew, with the newest code and without anything that it holds. */
export function restart(): void {
  if (isRestarting) return // A second call would begin it anew, on a weak line for ever.
  isRestarting = true
  location.reload()
  timer = setTimeout(giveUpRestart, 20_000) // It may hang in a dead connection.
}

/** After a new start that comes to nothing: a later tap begins another. */
export function giveUpRestart(): void {
  clearTimeout(timer)
  isRestarting = false
}

/** Whether the server has another release of the app than the one that runs. Nothing where it does not say so in time. */
export async function hasNewRelease(patience = 1500): Promise<boolean | undefined> {
  try {
    const answer = await fetch(location.pathname, { cache: 'no-store', signal: AbortSignal.timeout(patience) })
    const start = (await answer.text()).match(/<script type="module"[^>]* src="([^"]+)"/)?.[1]
    return start === undefined ? undefined : !document.querySelector(`script[src="${start}"]`)
  } catch {
    return undefined
  }
}

/**
 * After code has failed: whether only a new start may bring it. "perhaps" where one did not help already: the user decides
 * on the next, which else might go on for ever.
 */
export async function needsNewStart(): Promise<boolean | 'perhaps'> {
  const hadCome = lastImportFailed // Another import may begin meanwhile.
  // A weak line may need seconds for it, and without it every tap would end here again. But the user waits for a word.
  const isNew = await hasNewRelease(5000)
  if (isNew !== false || !hadCome) return isNew === true
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  return start?.type === 'reload' ? 'perhaps' : true
}

/** Lets the browser keep the app's code, for starts on a weak line. */
export function keepCode(): void {
  if (import.meta.env.PROD) void navigator.serviceWorker?.register('/worker.js').catch(() => {})
}
