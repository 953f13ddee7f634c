/** An entry that the app has made in the browser's history. */
export interface Spot {
  /** How much was open above the first screen. */
  readonly depth: number
  /** Its place among all entries, those of framed pages included. */
  readonly step: number
  /** Made without a touch: a press there passes by entries that the app counts on, and may leave it. */
  readonly isBare: boolean
}

export interface Trail {
  /** From the entry that the app started at to the last that can be reached. */
  readonly spots: readonly Spot[]
  readonly at: number
  /** Where a jump of the app is on its way to; -1 is out of the app. */
  readonly target?: number
  /** How much was open when the history was last set right. */
  readonly opened: number
}

export type KeyEvent =
  /** The history is to be as deep as the stack asks. */
  | { readonly type: 'stack'; readonly depth: number; readonly opened: number; readonly isTouched: boolean }
  | { readonly type: 'touch' }
  /** A framed page has made entries of its own, which would swallow presses. */
  | { readonly type: 'frame'; readonly entries: number; readonly isTouched: boolean }
  /** The browser has gone to one of the app's entries, by a jump of the app or by a press. */
  | { readonly type: 'arrival'; readonly spots: readonly Spot[]; readonly isOwn: boolean }
  /** The stack lets a press leave the app. */
  | { readonly type: 'leave' }
  /** A jump has not arrived: it was broken off, or is late. */
  | { readonly type: 'delay' }
  /** The entry that a jump leads to is no longer there. */
  | { readonly type: 'loss' }

/** What is to be done: make the entries up to `at`, write that at `at` anew, go to `target`, or ask the stack. */
export type Move = 'push' | 'replace' | 'jump' | 'press'

/** The trail of an app that starts, or starts anew, at an entry with this state. */
export const startOf = (state: unknown): Trail => {
  const spots = spotsOf(state) ?? [{ depth: 0, step: 0, isBare: false }]
  return { spots, at: spots.length - 1, opened: 0 }
}

/** The state of an entry are the spots up to its own. What a framed page makes may have none. */
export const spotsOf = (state: unknown): readonly Spot[] | undefined => (Array.isArray(state) ? state : undefined)

/** What the back key's history becomes by an event, and what has to be done for it. */
export function next(trail: Trail, event: KeyEvent): readonly [Trail, Move?] {
  const { spots, at, target } = trail
  const { depth } = spots[at]
  switch (event.type) {
    case 'stack': {
      if (target !== undefined) return [trail]
      const followed = { ...trail, opened: event.opened }
      // What has just opened gets an entry at once: a jump would leave it without one for a moment.
      const isOpening = event.opened > trail.opened && event.depth > depth
      const nearest = isOpening ? at : spots.findLastIndex((spot) => spot.depth <= event.depth)
      if (nearest !== at) return [{ ...followed, target: nearest }, 'jump']
      return event.depth > depth ? push(followed, event.depth, !event.isTouched) : [followed]
    }
    case 'touch':
      return spots[at].isBare && target === undefined ? push(trail, depth, false) : [trail]
    case 'frame': {
      const passed = { ...spots[at], step: spots[at].step + event.entries }
      const above = { ...trail, spots: [...spots.slice(0, at), passed] }
      return target === undefined ? push(above, depth, !event.isTouched) : [trail]
    }
    case 'arrival': {
      const place = event.spots.length - 1
      const arrived = { ...trail, spots: spots[place] ? spots : event.spots, at: place, target: undefined }
      // Whoever is leaving the app leaves it, though an earlier jump arrives first.
      const isPress = target === -1 || (!event.isOwn && (target !== undefined || place < at))
      return isPress ? [arrived, 'press'] : [arrived]
    }
    case 'leave':
      return [{ ...trail, target: -1 }, 'jump']
    case 'delay':
      return [{ ...trail, target: undefined }]
    case 'loss': {
      // The present one takes its part.
      const place = target!
      const kept = [...spots.slice(0, place), { ...spots[place], step: spots[at].step }]
      return [{ ...trail, spots: kept, at: place, target: undefined }, 'replace']
    }
  }
}

function push(trail: Trail, depth: number, isBare: boolean): readonly [Trail, Move] {
  const spots = trail.spots.slice(0, trail.at + 1)
  do {
    const { depth: below, step } = spots.at(-1)!
    spots.push({ depth: Math.min(below + 1, depth), step: step + 1, isBare })
  } while (spots.at(-1)!.depth < depth)
  return [{ ...trail, spots, at: spots.length - 1 }, 'push']
}
