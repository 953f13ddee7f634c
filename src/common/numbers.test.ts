import { expect, test } from 'vitest'
import { realText, toCents } from './numbers'

test('real numbers keep their point', () => {
  expect([2, -3, 0.1, 99.5, 1e21, 1e-7].map(realText)).toEqual(['2.0', '-3.0', '0.1', '99.5', '1e+21', '1e-7'])
})

test('computed money is rounded on cents, halves upwards', () => {
  expect([0.1 + 0.2, 1.005, 1.115 * 3, 12000].map(toCents)).toEqual([0.3, 1.01, 3.35, 12000])
})
