import type { Spot } from './trail'

/** A way of going to another entry of the browser's history. */
export interface Jumps {
  /** Sets out for another spot; `false` when that cannot be reached. */
  go(spots: readonly Spot[], from: number, to: number): boolean
  /** Whether the history has just come to this spot by a jump, however late that came, and not by a press. */
  bringsTo(spot: Spot): boolean
}

/** Goes to an entry itself, wherever a press has led meanwhile. */
export function jumpsByNavigation(): Jumps {
  const mark = Symbol('jump')
  let isOwn = false
  navigation.addEventListener('navigate', ({ info, userInitiated }) => {
    // A press that leads to where a jump is on its way has the jump's mark, too.
    isOwn = info === mark && !userInitiated
  })
  return {
    go(_, from, to) {
      const entry = navigation.entries()[navigation.currentEntry!.index + to - from]
      if (entry) navigation.traverseTo(entry.key, { info: mark })
      return entry !== undefined
    },
    bringsTo: () => isOwn,
  }
}

/** For browsers without that: goes so many steps, which add to those of a press and of jumps still on their way. */
export function jumpsByHistory(): Jumps {
  let asked: number | undefined
  return {
    go(spots, from, to) {
      const steps = spots[to].step - (asked ?? spots[from].step)
      asked = spots[to].step
      if (steps !== 0) history.go(steps)
      return steps !== 0 // It was set out for already, and never reached.
    },
    bringsTo({ step }) {
      const isOwn = asked !== undefined && step >= asked
      asked = undefined
      return isOwn
    },
  }
}
