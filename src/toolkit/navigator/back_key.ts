import type { NavigatorStack } from './stack'

/**
 * Leads the phone's back key to the stack, by keeping the browser's history as deep as the stack asks.
 *
 * A browser skips history entries that were added without a touch, and a skipped press may leave the app with all
 * that was typed. So a press that closed nothing goes forward again into the entry that is still there, and one press
 * closes or asks one entry, however far the browser jumped.
 */
export function followBackKey(stack: NavigatorStack): void {
  /** Where the history stands, counted from the entry that the app started at. */
  let depth = depthOf(history.state)
  /** The deepest entry that can be reached by going forward. */
  let deepest = depth
  /** How much was open when the history was last set right. */
  let opened = 0
  /** Where a jump of our own is on its way to. */
  let target: number | undefined
  let arrival: ReturnType<typeof setTimeout> | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  history.scrollRestoration = 'manual'

  function adjust() {
    if (target !== undefined) return
    const wanted = stack.depth
    const hasOpened = stack.entries.length > opened
    opened = stack.entries.length
    if (wanted === depth) return
    // What has just opened gets an entry at once: a jump would leave it without one for a moment.
    if (wanted < depth || (deepest > depth && !hasOpened)) return jump(Math.min(wanted, deepest))
    while (depth < wanted) history.pushState({ depth: ++depth }, '')
    deepest = depth
  }

  function jump(to: number) {
    target = to
    history.go(to - depth)
    // An entry that a browser has dropped never arrives.
    arrival = setTimeout(() => {
      target = undefined
      deepest = depth
      adjust()
    }, 1000)
  }

  const adjustSoon = () => {
    clearTimeout(timer)
    timer = setTimeout(adjust)
  }

  addEventListener('popstate', (event) => {
    const from = target ?? depth
    clearTimeout(arrival)
    target = undefined
    depth = depthOf(event.state)
    if (depth < from && !stack.back()) history.back()
    adjustSoon()
  })

  stack.watch(adjustSoon)
  adjustSoon()
}

const depthOf = (state: unknown): number => (state as { depth?: number } | null)?.depth ?? 0
