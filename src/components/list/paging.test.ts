import { beforeEach, expect, test } from 'vitest'
import { changes } from '../../common/reading'
import { type AnyAction, actions, actionType } from '../../framework/action'
import { effectOf, page, reducerOf } from '../../framework/component'
import type { Navigator } from '../../framework/navigator'
import { PageStore } from '../../framework/page_store'
import { type PagedAnswer, withPage } from '../../model/paged'
import { emptyList, type ListState, paging } from './paging'

interface State extends ListState<string> {
  readonly text: string
}

const Act = actions('Act', {
  refresh: actionType(),
  renew: actionType(),
  loadMore: actionType(),
  changeData: actionType<PagedAnswer<string>>(),
  type: actionType<string>(),
})

// Rows are named by the search text, the page and their place: "a2.1". Three to a page, eight in all.
class Request {
  answer: (answer: PagedAnswer<string>) => void = () => {}
  constructor(readonly fields: Readonly<Record<string, unknown>>) {}

  toString = () => `${this.fields.name}${this.fields.page}`

  async succeed() {
    const page = Number(this.fields.page) - 1
    const lists = ['.1', '.2', '.3'].slice(0, 8 - page * 3).map((place) => this + place)
    this.answer({ pagination: { page, pageSize: 3, total: 8 }, lists })
    await settled()
  }

  async fail() {
    this.answer({})
    await settled()
  }
}

const settled = () => new Promise((done) => setTimeout(done))
let requests: Request[]
let store: PageStore<State>
const send = (...actions: AnyAction[]) => {
  for (const action of actions) void store.root.dispatch(action)
}
const search = (text: string) => send(Act.type(text), Act.refresh())
const rows = () => store.root.state.lists.join(' ')
const list = () => store.root.state.controller

beforeEach(() => {
  requests = []
  const { refresh, renew, loadMore } = paging<State, string>({
    fields: ({ text }) => ({ name: text, page: '1' }),
    changeData: Act.changeData,
    request: (_, fields) => {
      const request = new Request(fields)
      requests.push(request)
      return new Promise((answer) => Object.assign(request, { answer }))
    },
  })
  const ListPage = page<State>({
    initState: () => ({ ...emptyList<string>(), text: 'a' }),
    buildEffect: effectOf((on) => {
      on(Act.refresh, refresh)
      on(Act.renew, renew)
      on(Act.loadMore, loadMore)
    }),
    buildReducer: reducerOf((on, put) => {
      on(Act.changeData, withPage)
      on(Act.type, put('text'))
    }),
    buildView: () => null,
  })
  store = new PageStore(ListPage, {}, {} as Navigator)
  store.start()
})

test('pages to the end without a double or a hole', async () => {
  send(Act.refresh())
  await requests[0].succeed()
  for (const page of [1, 2]) {
    expect(list().noMore).toBe(false)
    send(Act.loadMore(), Act.loadMore())
    await requests[page].succeed()
  }
  expect(rows()).toBe('a1.1 a1.2 a1.3 a2.1 a2.2 a2.3 a3.1 a3.2')
  expect(list().noMore).toBe(true)
  expect(requests.join(' ')).toBe('a1 a2 a3')
})

test('a slow answer does not replace that of a newer search', async () => {
  for (const text of ['a', 'b', 'c']) search(text)
  await requests[0].succeed()
  expect(rows()).toBe('')
  expect(list().doing).toBe('refresh')
  await requests[2].succeed()
  await requests[1].succeed()
  expect(rows()).toBe('c1.1 c1.2 c1.3')
  expect(list().doing).toBeUndefined()
})

test('a refresh during a load is done, and the load is dropped', async () => {
  search('a')
  await requests[0].succeed()
  send(Act.loadMore(), Act.refresh(), Act.loadMore())
  expect(requests.join(' ')).toBe('a1 a2 a1')
  await requests[2].succeed()
  await requests[1].succeed()
  expect(rows()).toBe('a1.1 a1.2 a1.3')
})

test('a failure in the middle keeps the rows, and the same page is asked again', async () => {
  search('a')
  await requests[0].succeed()
  send(Act.loadMore())
  await requests[1].fail()
  expect(list()).toMatchObject({ failed: 'load', doing: undefined, noMore: false })
  send(Act.loadMore())
  expect(list().failed).toBeUndefined()
  await requests[2].succeed()
  expect(rows()).toBe('a1.1 a1.2 a1.3 a2.1 a2.2 a2.3')
})

test('what was typed but not found does not mix into the rows', async () => {
  search('a')
  await requests[0].succeed()
  send(Act.type('b'), Act.loadMore())
  await requests[1].succeed()
  search('c')
  await requests[2].fail()
  expect(list().failed).toBe('refresh')
  send(Act.loadMore())
  expect(requests.join(' ')).toBe('a1 a2 c1 a3')
  await requests[3].succeed()
  expect(list().failed).toBe('refresh')
})

test('without a first page, loading more asks for it', async () => {
  search('a')
  await requests[0].fail()
  send(Act.loadMore())
  await requests[1].succeed()
  expect(rows()).toBe('a1.1 a1.2 a1.3')
  expect(requests.join(' ')).toBe('a1 a1')
})

test('a renewal brings all rows that are there, and leaves the list in its place', async () => {
  search('a')
  await requests[0].succeed()
  send(Act.loadMore())
  await requests[1].succeed()
  const { returns } = list()
  send(Act.type('b'), Act.renew(), Act.renew())
  expect(requests.splice(0, 2).join(' ')).toBe('a1 a2')
  for (const request of requests.splice(0, 2)) await request.succeed()
  expect(rows()).toBe('a1.1 a1.2 a1.3 a2.1 a2.2 a2.3')
  expect([list().returns, requests.length]).toEqual([returns, 0])
})

test('a reading that a change has overtaken is repeated, one that failed leaves the list out of date', async () => {
  const { reading } = store.root.state
  search('a')
  changes.add()
  send(Act.renew())
  await requests[0].succeed()
  expect(rows()).toBe('')
  await requests[1].succeed()
  expect([rows(), reading.isOutdated]).toEqual(['a1.1 a1.2 a1.3', false])
  send(Act.renew())
  await requests[2].fail()
  expect([rows(), reading.isOutdated, requests.length]).toEqual(['a1.1 a1.2 a1.3', true, 3])
})
