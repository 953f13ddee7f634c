import { expect, test } from 'vitest'
import { type KeyEvent, type Move, next, type Spot, startOf, type Trail } from './trail'

/** Entries by their depths, such as "0 1 (1) 2": in brackets that where the history stands; "1'" was made without a touch. */
function read(text: string): Trail {
  const words = text.split(' ')
  const spots = words.map((word, step) => ({ depth: Number(word.match(/\d/)), step, isBare: word.includes("'") }))
  return { spots, at: words.findIndex((word) => word.startsWith('(')), opened: 2 }
}

const write = ({ spots, at }: Trail) =>
  spots
    .map(({ depth, isBare }) => `${depth}${isBare ? "'" : ''}`)
    .map((word, place) => (place === at ? `(${word})` : word))
    .join(' ')

const stack = (depth: number, opened = 2, isTouched = true): KeyEvent => ({ type: 'stack', depth, opened, isTouched })
const arrival = (place: number, isOwn = false): KeyEvent => ({
  type: 'arrival',
  spots: Array<Spot>(place + 1).fill({ depth: 0, step: 0, isBare: false }),
  isOwn,
})
const touch: KeyEvent = { type: 'touch' }

test.each<[what: string, before: string, event: KeyEvent, after: string, move?: Move, target?: number]>([
  ['what opens gets an entry', '0 (1)', stack(2, 3), '0 1 (2)', 'push'],
  ['what opens by itself gets one that tells', '(0)', stack(2, 3, false), "0 1' (2')", 'push'],
  ['what opens makes what was above unreachable', '0 (1) 2 3', stack(2, 3), '0 1 (2)', 'push'],
  ['what has closed is gone back from, all at once', '0 1 2 (3)', stack(1), '0 1 2 (3)', 'jump', 1],
  ['a refused press goes forward again', '0 (1) 2', stack(2), '0 (1) 2', 'jump', 2],
  ['... into the entry that was touched', "0 1 (2') 2", stack(2), "0 1 (2') 2", 'jump', 3],
  ['the first touch mends an entry made without one', "0 (1')", touch, "0 1' (1)", 'push'],
  ['no other touch does anything', "0 1' (1)", touch, "0 1' (1)"],
  ['a press asks the stack', '0 1 (2)', arrival(1), '0 (1) 2', 'press'],
  ['a press asks once, however far it led', '0 1 (2)', arrival(0), '(0) 1 2', 'press'],
  ['a jump that was given up arrives after all', '0 1 (2)', arrival(1, true), '0 (1) 2'],
  ['a swipe forth opens nothing', '0 (1) 2', arrival(2), '0 1 (2)'],
])('%s', (_, before, event, after, move, target) => {
  const [trail, asked] = next(read(before), event)
  expect([write(trail), asked, trail.target]).toEqual([after, move, target])
})

test.each<[what: string, target: number, event: KeyEvent, move?: Move]>([
  ['arrives', 1, arrival(1, true)],
  ['is overtaken by a press to the same entry', 1, arrival(1), 'press'],
  ['leads out of the app, and an earlier one arrives first', -1, arrival(1, true), 'press'],
  ['lets nothing else move the history', 1, stack(3, 3)],
  ['leads to an entry that the browser has dropped', 1, { type: 'loss' }, 'replace'],
])('a jump %s', (_, target, event, move) => {
  expect(next({ ...read('0 1 2 (3)'), target }, event)[1]).toBe(move)
})

test('the entries of a framed page are passed by', () => {
  const [{ spots }] = next(read('0 (1)'), { type: 'frame', entries: 30, isTouched: true })
  expect(spots.map(({ depth, step }) => [depth, step])).toEqual([[0, 0], [1, 31], [1, 32]]) // biome-ignore format: pairs
  expect(startOf(spots)).toMatchObject({ spots, at: 2 }) // loaded anew
})
