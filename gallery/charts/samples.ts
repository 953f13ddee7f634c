export interface Sample {
  readonly title: string
  readonly count?: number
}

export const samples = (counts: readonly (number | undefined)[], title = '状态'): Sample[] =>
  counts.map((count, index) => ({ title: `${title}${index + 1}`, count }))

/** How the series of the samples read them. */
export const mappers = {
  xValueMapper: ({ title }: Sample) => title,
  yValueMapper: ({ count }: Sample) => count,
}
