import { clock } from './animation'
import { rectOfEdges } from './geometry'
import type { Path } from './path'
import { setTextMeasure } from './text'

/** Tests of geometry measure with a ruler: every character is so wide, every line so high. */
export const measureWithRuler = (characterWidth: number, lineHeight: number) =>
  setTextMeasure((text) => {
    const lines = text.split('\n')
    return { width: Math.max(...lines.map(({ length }) => length)) * characterWidth, height: lines.length * lineHeight }
  })

/** Stops the time of all charts; it goes on only by what `pass` is told. */
export function stopClock() {
  let now = 0
  Object.assign(clock, { now: () => now, requestFrame: () => 0, cancelFrame: () => {}, isStill: () => false })
  return {
    pass: (milliseconds: number) => {
      now += milliseconds
    },
  }
}

export function boundsOf(path: Path) {
  const points = path.contours().flat()
  const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)]
  return rectOfEdges(Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys))
}
