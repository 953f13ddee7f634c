import { expect, test } from 'vitest'
import { cssColor } from './colors'

test.each([
  ['#108ee9', 'rgb(16 142 233 / 1)'],
  ['#f50', 'rgb(255 85 0 / 1)'],
  ['0x80ff0000', 'rgb(255 0 0 / 0.502)'],
  ['red', 'blue'],
  ['', 'blue'],
  [null, 'blue'],
])('the colour %s', (text, shown) => {
  expect(cssColor(text, 'blue')).toBe(shown)
})
