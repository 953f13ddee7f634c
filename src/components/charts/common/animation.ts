/** The time of all charts. Tests put a clock of their own in place of the browser's. */
export const clock = {
  now: () => performance.now(),
  requestFrame: (draw: () => void): number => requestAnimationFrame(draw),
  cancelFrame: (id: number) => cancelAnimationFrame(id),
  /** Whether the user asked for less movement. */
  isStill: () => globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false,
}

/** Runs once from 0 to 1. The chart that starts it ticks it with each frame. */
export class AnimationController {
  readonly #start = clock.now()
  readonly #duration: number
  value: number

  constructor(milliseconds: number) {
    this.#duration = clock.isStill() ? 0 : Math.trunc(milliseconds)
    this.value = this.#duration > 0 ? 0 : 1
  }

  get isCompleted() {
    return this.value === 1
  }

  tick() {
    this.value = Math.min(1, Math.max(0, (clock.now() - this.#start) / this.#duration))
  }
}

/** The share of a part of the way: 0 before it begins, 1 once it has ended. */
export const interval = (value: number, begin: number, end: number) =>
  Math.min(1, Math.max(0, (value - begin) / (end - begin)))

export const decelerate = (share: number) => 1 - (1 - share) ** 2

/** Points and lines appear in the first part of an entry animation, markers and labels fade in at its end. */
export const seriesShare = (value: number) => interval(value, 0.1, 0.8)
export const elementShare = (value: number) => decelerate(interval(value, 0.85, 1))
