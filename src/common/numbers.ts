/** A real number as the server and the screens write it: the shortest text, with ".0" for a whole one. */
export function realText(value: number): string {
  const text = String(value)
  return /^-?\d+$/.test(text) ? `${text}.0` : text
}

/** Rounds computed money to cents, as one would on paper: 1.005 gives 1.01. */
export function toCents(money: number): number {
  return Math.round(Number((money * 100).toPrecision(15))) / 100
}
