/** A stretch of axis values: the whole range of an axis, or the part of it in view. */
export interface VisibleRange {
  minimum: number
  maximum: number
  delta: number
  interval: number
}

export const rangeOf = (one: number, other: number, interval = 0): VisibleRange => {
  const minimum = Math.min(one, other)
  const maximum = Math.max(one, other)
  return { minimum, maximum, delta: maximum - minimum, interval }
}

/** Frees a value counted in steps of binary noise: 3 × 0.1 is 0.3 again, and −0.3 + 3 × 0.1 is 0. */
const withoutNoise = (value: number, step: number) =>
  Number(Number(value.toPrecision(15)).toFixed(Math.min(100, Math.max(0, 12 - Math.floor(Math.log10(step))))))

/** How many intervals suit an axis of this length in pixels. */
export const desiredIntervalCount = (length: number, isHorizontal: boolean, maximumLabels: number) =>
  Math.max(1, (length * (isHorizontal ? 0.533 : 1) * maximumLabels) / 100)

/** The smallest of 1, 2, 5 and 10 times a power of ten that needs no more than `count` intervals. */
export function niceInterval(delta: number, count: number) {
  const rough = delta / count
  if (!(rough > 0) || rough === Infinity) return 0
  const power = 10 ** Math.floor(Math.log10(rough))
  const multiplier = [1, 2, 5].find((each) => delta / (power * each) <= count) ?? 10
  return withoutNoise(power * multiplier, power)
}

/** A share of an interval: what binary noise makes of millions counted in steps of 0.1, and less than a pixel. */
const tolerance = 1e-6

/** Room on the value axis: starts at zero unless the values lie close together, and ends on whole intervals. */
export function normalRange(minimum: number, maximum: number, interval: number) {
  const nearEnd = 0.365
  let first: number
  if (minimum < 0) {
    const start = (minimum * 1.05) / interval
    first = Math.floor(start + tolerance)
    if (start - first > tolerance && start - first <= nearEnd) first--
  } else {
    const start = minimum < (5 / 6) * maximum ? 0 : minimum - (maximum - minimum) / 2
    first = Math.floor(start / interval + tolerance)
  }
  const margin = (maximum - Math.max(0, minimum)) / 20
  const end = (maximum + (maximum > 0 ? margin : -margin)) / interval
  let last = Math.ceil(end - tolerance)
  if (last - end > tolerance && last - end <= nearEnd) last++
  return rangeOf(withoutNoise(first * interval, interval), withoutNoise(last * interval, interval), interval)
}

/** Widens a range outward to whole intervals, with `further` ones added at each end. */
export const roundRange = (minimum: number, maximum: number, interval: number, further: number) =>
  rangeOf(
    withoutNoise((Math.floor(minimum / interval + tolerance) - further) * interval, interval),
    withoutNoise((Math.ceil(maximum / interval - tolerance) + further) * interval, interval),
    interval,
  )

/** The window that a zoom shows of a range. */
export function zoomedRange(range: VisibleRange, factor: number, position: number) {
  let start = range.minimum + position * range.delta
  let end = start + factor * range.delta
  if (end > range.maximum) {
    start = Math.max(range.minimum, start - (end - range.maximum))
    end = range.maximum
  }
  return rangeOf(start, end, range.interval)
}

/** The values minimum + k × interval up to the maximum; none for an interval that never gets there. */
export function stepsOf({ minimum, maximum, interval }: VisibleRange, first = minimum) {
  const count = (maximum - first) / interval
  if (!(interval > 0) || !Number.isFinite(count) || count < 0) return []
  return Array.from({ length: Math.floor(count + tolerance) + 1 }, (_, k) =>
    withoutNoise(first + k * interval, interval),
  )
}
