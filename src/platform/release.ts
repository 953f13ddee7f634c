/** The page is about to go: a jump in its history would call that off. */
export let isRestarting = false

/** Starts the app anew, with the newest code and without anything that it holds. */
export function restart(): void {
  isRestarting = true
  location.reload()
}

/** Whether the server has another release of the app than the one that runs. */
export async function hasNewRelease(): Promise<boolean> {
  try {
    const answer = await fetch(location.pathname, { cache: 'no-store', signal: AbortSignal.timeout(1500) })
    const start = (await answer.text()).match(/<script type="module"[^>]* src="([^"]+)"/)?.[1]
    return start !== undefined && !document.querySelector(`script[src="${start}"]`)
  } catch {
    return false
  }
}

/** Lets the browser keep the app's code, for starts on a weak line. */
export function keepCode(): void {
  if (import.meta.env.PROD) void navigator.serviceWorker?.register('/worker.js').catch(() => {})
}
