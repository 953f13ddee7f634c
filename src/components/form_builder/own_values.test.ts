import { expect, test } from 'vitest'
import { ownValues } from './own_values'

test('saved values of the kinds that servers write', () => {
  expect(ownValues([])).toEqual({})
  expect(
    ownValues({
      day: '2027-01-05-DatePicker',
      noDay: '-DatePicker',
      oddDay: '2027年春-DatePicker',
      kinds: { 1: '2', 2: '5' },
      none: {},
      size: 3,
    }),
  ).toEqual({ day: new Date(2027, 0, 5), noDay: undefined, oddDay: '2027年春', kinds: ['2', '5'], none: [], size: 3 })
})
