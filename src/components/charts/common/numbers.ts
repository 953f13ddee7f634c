/** Frees a computed number from binary noise: 0.07 × 100 is 7, 0.1 + 0.2 is 0.3. */
export const withoutNoise = (value: number) => Number(value.toPrecision(14))

/** The shortest text that reads back; a series of real numbers writes whole ones as "12.0". */
export function valueText(value: number | undefined, isReal: boolean): string {
  if (value === undefined) return 'null'
  const text = String(withoutNoise(value))
  return isReal && /^-?\d+$/.test(text) ? `${text}.0` : text
}

/**
 * The text of axis, tooltip and cartesian data labels: a whole number gives its digits, any other is rounded to so
 * many places, and one that only became whole by rounding keeps ".0".
 */
export function labelText(value: number, digits: number): string {
  return Number.isInteger(value) || !Number.isFinite(value)
    ? String(value)
    : valueText(Number(value.toFixed(digits)), true)
}

/** Rounds halves away from zero, also below it. */
export const roundHalves = (value: number) => Math.sign(value) * Math.round(Math.abs(value))
