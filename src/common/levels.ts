/** How much something planned matters. */
export const levels = [
  { label: '一般', value: '1' },
  { label: '重要', value: '2' },
  { label: '非常重要', value: '3' },
]
