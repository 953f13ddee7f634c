import { expect, test } from 'vitest'
import { emptyPages, hasMore, nextPage, type PagedState, withPage } from './paged'

const answer = (page: number, lists: unknown[], total = 5) => ({ pagination: { page, pageSize: 2, total }, lists })

test('pages follow each other to the end', () => {
  let state: PagedState<unknown> = emptyPages
  const asked: number[] = []
  for (const page of [answer(0, [1, 2]), answer(1, [3, 4]), answer(2, [5])]) {
    expect(hasMore(state)).toBe(true)
    asked.push(nextPage(state))
    state = withPage(state, page)
  }
  expect(asked).toEqual([1, 2, 3])
  expect(state.lists).toEqual([1, 2, 3, 4, 5])
  expect(hasMore(state)).toBe(false)
})

test('a page without rows ends a list that has fewer than were counted, until it grows', () => {
  const first = withPage(emptyPages, answer(0, [1, 2]))
  const ended = withPage(first, answer(1, []))
  expect([first, ended, withPage(ended, answer(0, [1, 2], 9))].map(hasMore)).toEqual([true, false, true])
})

test('a failed request changes nothing, and the first page is asked for again', () => {
  const state = withPage(emptyPages, {})
  expect([state.lists, nextPage(state), hasMore(state)]).toEqual([[], 1, true])
})

const rows = (ids: string) => [...ids].map((id) => ({ id: id.charCodeAt(0) }))

// Four rows to a page, of a list that began as "abcdefghijkl".
test.each([
  ['one row was removed above', 1, 'fghi', 11, 'abcdefghijkl'],
  ['as many as a page were removed above', 1, 'ijkl', 8, 'abcdefghijkl'],
  ['one was added above', 1, 'defg', 13, 'abcdefghijkl'],
  ['one on the page was removed', 1, 'efhi', 11, 'abcdefhijkl'],
  ['the last one on the page was removed', 1, 'efgi', 11, 'abcdefgijkl'],
  ['one was added on the first page', 0, 'xabc', 13, 'xabcdefghijkl'],
  ['the first row was removed', 0, 'bcde', 11, 'bcdefghijkl'],
  ['one has come from another page', 1, 'elfg', 12, 'abcdelfgijk'],
  ['the last page has fewer', 2, 'jkl', 11, 'abcdefghijkl'],
])('a page that comes again after %s', (_, page, ids, total, all) => {
  const answered = (page: number, ids: string, total = 12) => answer(page, rows(ids), total)
  let before: PagedState<unknown> = emptyPages
  for (const [page, ids] of ['abcd', 'efgh', 'ijkl'].entries()) before = withPage(before, answered(page, ids))
  const { lists } = withPage(before, answered(page, ids, total))
  expect(lists).toEqual(rows(all))
})

test('rows without an identifier stay where they came', () => {
  const [one, two, three] = [{ name: '甲' }, { name: '乙' }, { name: '丙' }]
  const before = withPage(withPage(emptyPages, answer(0, [one, two])), answer(1, [one, two]))
  expect(withPage(before, answer(1, [three], 3)).lists).toEqual([one, two, three])
})
