import { expect, test } from 'vitest'
import { MainOverview } from './board'
import { Customer } from './customer'
import {
  at,
  flag,
  integer,
  listOf,
  map,
  nullable,
  number,
  onlyText,
  optional,
  or,
  record,
  text,
  wholeNumber,
} from './record'

const Row = record({
  id: integer,
  name: text,
  kind: or(text, 'plain'),
  owner: nullable(text),
  picture: optional(text),
  createdAt: at('created_at', text),
  isOpen: flag,
  amount: number,
  count: wholeNumber,
  creator: text,
  note: onlyText,
})

const defaults = {
  id: 0,
  name: '',
  kind: 'plain',
  owner: '',
  picture: undefined,
  createdAt: '',
  isOpen: false,
  amount: 0,
  count: 0,
  creator: '',
  note: '',
}

test('missing keys, null and foreign forms', () => {
  expect(Row.fromJson({})).toStrictEqual(defaults)
  const nothing = { id: null, name: null, kind: null, owner: null, picture: null, amount: null, note: null }
  expect(Row.fromJson(nothing)).toStrictEqual({ ...defaults, owner: undefined })
  expect(
    Row.fromJson({ created_at: '2024-03-05', amount: '12.5', count: '7', creator: 3, note: 5, extra: 1 }),
  ).toStrictEqual({ ...defaults, createdAt: '2024-03-05', amount: 12.5, count: 7, creator: '3' })
  expect(Row.fromJson({ amount: 'much', count: '1.5' })).toStrictEqual(defaults)
})

test('what is shown is read as text, an identifier also from text, and only true grants something', () => {
  const odd = { id: '5', name: 12.5, createdAt: [], owner: { a: 1 }, isOpen: 1 }
  expect(Row.fromJson(odd)).toStrictEqual({ ...defaults, id: 5, name: '12.5' })
})

test('an odd count hides no customer and no board', () => {
  const days = { contactedDay: 2.3, assignedDay: '两天' }
  expect(Customer.fromJson({ id: 5, ...days })).toMatchObject({ id: 5, contactedDay: 3, assignedDay: 0 })
  const board = { customerCount: 7.5, statusCounts: [{ count: '1.5' }] }
  expect(MainOverview.fromJson(board)).toMatchObject({ customerCount: 7.5, statusCounts: [{ count: 1.5 }] })
})

test.each([{ id: 'five' }, { id: 1.5 }, { id: [] }, [], null, 'text'])('unusable: %j', (json) =>
  expect(() => Row.fromJson(json)).toThrow(TypeError),
)

test('rows of a list keep their order, and an unreadable one is left out alone', () => {
  const Group = record({ rows: listOf(record({ id: integer })), settings: map })
  const json = { rows: [{ id: 2 }, 3, { id: 'x' }, { id: 1 }], settings: [] }
  expect(Group.fromJson(json)).toEqual({ rows: [{ id: 2 }, { id: 1 }], settings: {} })
  expect(Group.fromJson({ rows: { 1: { id: 2 }, 3: { id: 1 } } })).toEqual({
    rows: [{ id: 2 }, { id: 1 }],
    settings: {},
  })
  expect(() => Group.fromJson({ rows: 5 })).toThrow(TypeError)
  expect(() => Group.fromJson({ rows: { id: 2 } })).toThrow(TypeError)
  expect(() => Group.fromJson({ settings: [1] })).toThrow(TypeError)
})
