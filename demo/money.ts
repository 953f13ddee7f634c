import type { ProductLine } from './records'

/** Sums of prices are exact to the cent only after rounding. */
export const cents = (value: number) => Math.round(value * 100) / 100

export const totalOf = (lines: readonly ProductLine[]) =>
  cents(lines.reduce((sum, { amount, price }) => sum + amount * price, 0))

export const money = (value: number) => cents(value).toFixed(2)
