import { isRestarting } from '../../platform/release'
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
  /** The place of the present entry among those of the app, and how many there are with those of framed pages. */
  let place = placeNow()
  let length = history.length
  /** How much was open when the history was last set right. */
  let opened = 0
  /** Where a jump of our own is on its way to. */
  let target: number | undefined
  /** Whether the history has just moved by such a jump, however late that came. */
  let isOwnJump = false
  let arrival: ReturnType<typeof setTimeout> | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  history.scrollRestoration = 'manual'

  function adjust() {
    if (target !== undefined || isRestarting) return
    const wanted = stack.depth
    const hasOpened = stack.entries.length > opened
    opened = stack.entries.length
    if (wanted === depth) return
    // What has just opened gets an entry at once: a jump would leave it without one for a moment.
    if (wanted < depth || (deepest > depth && !hasOpened)) return jump(Math.min(wanted, deepest))
    while (depth < wanted) push(depth + 1)
  }

  function push(to: number) {
    history.pushState({ depth: to }, '')
    deepest = depth = to
    place = placeNow()
    length = history.length
  }

  /** Goes to an entry itself, not so many steps: between may lie those of a framed page. */
  function jump(to: number) {
    const entry = navigation.entries()[placeNow() + to - depthOf(history.state)]
    if (!entry) {
      // The browser has dropped it, as it keeps only so many: the present one takes its part.
      deepest = depth = to
      return history.replaceState({ depth }, '')
    }
    navigation.traverseTo(entry.key, { info: ownJump })
    awaitArrival(to)
  }

  /** Goes before the app's first entry. An installed app has nothing there, and stays until the next press. */
  function leave() {
    history.go(-1 - depth)
    awaitArrival(-1)
  }

  function awaitArrival(to: number) {
    target = to
    // A jump that was broken off never arrives.
    arrival = setTimeout(() => {
      target = undefined
      deepest = depth = depthOf(history.state)
      adjust()
    }, 1000)
  }

  const adjustSoon = () => {
    clearTimeout(timer)
    timer = setTimeout(adjust)
  }

  navigation.addEventListener('navigate', ({ info, userInitiated }) => {
    // A press that leads to where a jump is on its way has the jump's mark, too.
    isOwnJump = info === ownJump && !userInitiated
  })

  addEventListener('popstate', (event) => {
    const before = place
    place = placeNow()
    depth = depthOf(event.state)
    // Whoever is leaving the app leaves it, though an earlier jump arrives first.
    const isPress = target === -1 || (!isOwnJump && (target !== undefined || place < before))
    clearTimeout(arrival)
    target = undefined
    if (isPress && !stack.back()) leave()
    else adjustSoon()
  })

  // Entries that a framed page writes would swallow presses, so the app puts one of its own on top of them.
  setInterval(() => {
    if (frames.length > 0 && history.length > length && target === undefined) push(depth)
  }, 250)

  // What opens has its entry before it is seen: a press may follow at once.
  stack.watch(() => (stack.entries.length > opened ? adjust() : adjustSoon()))
  adjustSoon()
}

const ownJump = Symbol('jump')
const placeNow = () => navigation.currentEntry?.index ?? 0
const depthOf = (state: unknown): number => (state as { depth?: number } | null)?.depth ?? 0
