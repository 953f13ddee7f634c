import { expect, test } from 'vitest'
import { hasMore, nextPage, type PagedState, Pagination, withPage } from './paged'

const answer = (page: number, lists: number[]) => ({ pagination: Pagination.fromJson({ page, total: 5 }), lists })

test('pages follow each other to the end, and a first page starts anew', () => {
  let state: PagedState<number> = { lists: [] }
  const asked: number[] = []
  for (const page of [answer(0, [1, 2]), answer(1, [3, 4]), answer(2, [5])]) {
    expect(hasMore(state)).toBe(true)
    asked.push(nextPage(state))
    state = withPage(state, page)
  }
  expect(asked).toEqual([1, 2, 3])
  expect(state.lists).toEqual([1, 2, 3, 4, 5])
  expect(hasMore(state)).toBe(false)
  expect(withPage(state, answer(0, [9])).lists).toEqual([9])
})

test('a later page without rows ends a list that has fewer than were counted', () => {
  const first = withPage({ lists: [] }, answer(0, [1, 2, 3, 4]))
  expect(hasMore(first)).toBe(true)
  expect(hasMore(withPage(first, answer(1, [])))).toBe(false)
})

test('a failed request changes nothing, and the first page is asked for again', () => {
  const state = withPage({ lists: [] }, {})
  expect([state, nextPage(state), hasMore(state)]).toEqual([{ lists: [] }, 1, true])
})
