/** The device's clock, in milliseconds since 1970. A test may set another. */
export const clock = { now: (): number => Date.now() }

/** For how long the screen has shown anything, in milliseconds: the launch image stands before any script runs. */
export function shownFor(): number {
  const [firstPaint] = performance.getEntriesByType('paint')
  return firstPaint ? performance.now() - firstPaint.startTime : 0
}
