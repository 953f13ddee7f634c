import { expect, test } from 'vitest'
import { keepWanted } from './lines'

const line = (id: unknown, exist: number, demand?: number, rest = {}) => ({
  id,
  amount: '7.00',
  exist,
  demand,
  ...rest,
})
const twin = (code: string, demand?: number) => line(undefined, 0, demand, { code })

test.each<[what: string, before: object[], now: object[], demands: number[], hasArrived?: boolean]>([
  ['the line above has gone', [line(1, 0, 7), line(2, 0, 2), line(3, 0, 0)], [line(2, 0), line('3', 0)], [2, 0]],
  [
    'some were shipped by a colleague',
    [line(1, 0, 2), line(2, 0, 5), line(3, 0, 7)],
    [1, 2, 3].map((id) => line(id, 4)),
    [2, 3, 3],
  ],
  ['more are open', [line(1, 4, 3)], [line(1, 0)], [3]],
  ['a line has come', [line(2, 0, 7)], [line(1, 0), line(2, 0)], [0, 7]],
  ['one stands there twice', [line(1, 0, 2), line(1, 0, 5)], [line(1, 0), line(1, 0)], [2, 5]],
  ['none has an identifier', [twin('A', 1), twin('B', 2)], [twin('B')], [2]],
  [
    'what went out had arrived',
    [line(1, 0, 5), line(2, 0, 3), line(3, 0, 1)],
    [line(1, 3), line(2, 3), line(3, 0)],
    [2, 0, 1],
    true,
  ],
])('%s: no box wants more than before', (_, before, now, demands, hasArrived = false) => {
  expect(keepWanted(now as never, before as never, 'exist', hasArrived).map(({ demand }) => demand)).toEqual(demands)
})
