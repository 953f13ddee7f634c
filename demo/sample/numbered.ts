/** Numbers records in the order of their times, as if they had been written one after the other. */
export const numbered = <T extends { readonly id: number }>(rows: readonly T[], timeOf: (row: T) => string): T[] =>
  rows.toSorted((a, b) => (timeOf(a) < timeOf(b) ? -1 : 1)).map((row, index) => ({ ...row, id: index + 1 }))
