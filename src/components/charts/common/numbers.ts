/** The shortest text, free from binary noise: 0.07 × 100 is 7. A series of real numbers writes whole ones as "12.0". */
export function valueText(value: number, isReal: boolean): string {
  const text = String(Number(value.toPrecision(14)))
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
