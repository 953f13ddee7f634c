import { giveUpRestart, isRestarting } from '../../platform/release'
import { jumpsByHistory, jumpsByNavigation } from './jumps'
import type { NavigatorStack } from './stack'
import { type KeyEvent, next, spotsOf, startOf } from './trail'

/**
 * Leads the phone's back key to the stack, by keeping the browser's history as deep as the stack asks.
 *
 * A browser skips history entries that were added without a touch, and a skipped press may leave the app with all
 * that was typed. So a press that closed nothing goes forward again into the entry that is still there, the first touch
 * puts another entry on one made without, and one press closes or asks one thing, however far the browser jumped.
 */
export function followBackKey(stack: NavigatorStack): void {
  const jumps = globalThis.navigation ? jumpsByNavigation() : jumpsByHistory()
  let trail = startOf(history.state)
  /** How many entries there were, those of framed pages included, when the app made its last. */
  let length = history.length
  let arrival: ReturnType<typeof setTimeout> | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  function take(event: KeyEvent) {
    if (isRestarting && event.type !== 'arrival') return
    const { at } = trail
    const [after, move] = next(trail, event)
    trail = after
    if (move === 'push') {
      for (let end = at + 2; end <= trail.spots.length; end++) history.pushState(trail.spots.slice(0, end), '')
      length = history.length
    }
    if (move === 'replace') history.replaceState(trail.spots, '')
    if (move === 'press' && !stack.back()) take({ type: 'leave' })
    if (move === 'jump') jump(at, trail.target!)
  }

  function jump(from: number, to: number) {
    // An installed app has nothing before its first entry, and stays until the next press.
    if (to < 0) history.go(-1 - trail.spots[from].step)
    else if (!jumps.go(trail.spots, from, to)) return take({ type: 'loss' })
    arrival = setTimeout(() => {
      take({ type: 'delay' })
      follow()
    }, 1000)
  }

  const follow = () => take({ type: 'stack', depth: stack.depth, opened: stack.entries.length, isTouched: isTouched() })

  const followSoon = () => {
    clearTimeout(timer)
    timer = setTimeout(follow)
  }

  history.scrollRestoration = 'manual'
  history.replaceState(trail.spots, '')

  addEventListener('popstate', ({ state }) => {
    clearTimeout(arrival)
    const spots = spotsOf(state) ?? trail.spots.slice(0, Math.max(1, trail.at))
    const isOwn = jumps.bringsTo(trail.spots[spots.length - 1] ?? spots.at(-1))
    if (!isOwn) giveUpRestart() // A press calls off one that is under way.
    take({ type: 'arrival', spots, isOwn })
    followSoon()
  })

  // Before anything that the touch opens.
  addEventListener('click', () => take({ type: 'touch' }), true)

  // Entries that a framed page writes would swallow presses, so the app puts one of its own on top of them.
  setInterval(() => {
    const entries = history.length - length
    if (frames.length > 0 && entries > 0) take({ type: 'frame', entries, isTouched: isTouched() })
  }, 250)

  // What opens has its entry before it is seen: a press may follow at once.
  stack.watch(() => (stack.entries.length > trail.opened ? follow() : followSoon()))
  followSoon()
}

const isTouched = () => globalThis.navigator.userActivation?.isActive ?? false
