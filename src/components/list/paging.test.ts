import { beforeEach, expect, test } from 'vitest'
import { changes } from '../../common/reading'
import { type AnyAction, actions, actionType } from '../../framework/action'
import { effectOf, page, reducerOf } from '../../framework/component'
import type { Navigator } from '../../framework/navigator'
import { PageStore } from '../../framework/page_store'
import type { PagedState } from '../../model/paged'
import type { PagedAnswer } from '../../model/pagination'
import { emptyList, type ListState, paging } from './paging'

interface Item {
  readonly id: number
  readonly name: string
}

interface State extends ListState<Item> {
  readonly text: string
}

const Act = actions('Act', {
  refresh: actionType(),
  renew: actionType(),
  renewOutdated: actionType(),
  loadMore: actionType(),
  changeData: actionType<PagedState<Item>>(),
  type: actionType<string>(),
})

// What the server has. Rows are named by the search text and their identifier: "a7". Three to a page.
let ids: number[]

class Request {
  answer: (answer: PagedAnswer<Item>) => void = () => {}
  constructor(readonly fields: Readonly<Record<string, unknown>>) {}

  toString = () => `${this.fields.name}${this.fields.page}`

  async succeed() {
    const page = Number(this.fields.page) - 1
    const lists = ids.slice(page * 3, page * 3 + 3).map((id) => ({ id, name: `${this.fields.name}${id}` }))
    this.answer({ pagination: { page, pageSize: 3, total: ids.length }, lists })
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
const rows = () => store.root.state.lists.map(({ name }) => name).join(' ')
const list = () => store.root.state.controller
const failed = () => [...list().failed].join(' ')

/** Answers whatever is asked, and whatever that leads to; gives the pages. */
async function answerAll() {
  const asked: string[] = []
  for (let request = requests.shift(); request; request = requests.shift()) {
    asked.push(String(request))
    await request.succeed()
  }
  return asked.join(' ')
}

/** Loads some pages; the rows in these places are on the screen. */
async function open(pages: number, first: number, last: number) {
  search('a')
  await answerAll()
  for (let page = 1; page < pages; page++) {
    send(Act.loadMore())
    await answerAll()
  }
  list().look = () => [first, last].map((place) => ({ place, top: 0 }))
}

beforeEach(() => {
  requests = []
  ids = [1, 2, 3, 4, 5, 6, 7, 8]
  const { refresh, renew, renewOutdated, loadMore } = paging<State, Item>({
    fields: ({ text }) => ({ name: text, page: '1' }),
    changeData: Act.changeData,
    request: (_, fields) => {
      const request = new Request(fields)
      requests.push(request)
      return new Promise((answer) => Object.assign(request, { answer }))
    },
  })
  const ListPage = page<State>({
    initState: () => ({ ...emptyList<Item>(), text: 'a' }),
    buildEffect: effectOf((on) => {
      on(Act.refresh, refresh)
      on(Act.renew, renew)
      on(Act.renewOutdated, renewOutdated)
      on(Act.loadMore, loadMore)
    }),
    buildReducer: reducerOf((on, put) => {
      on(Act.changeData, (_, pages) => pages)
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
  expect(rows()).toBe('a1 a2 a3 a4 a5 a6 a7 a8')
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
  expect(rows()).toBe('c1 c2 c3')
  expect(list().doing).toBeUndefined()
})

test('a refresh during a load is done, and the load is dropped', async () => {
  search('a')
  await requests[0].succeed()
  send(Act.loadMore(), Act.refresh(), Act.loadMore())
  expect(requests.join(' ')).toBe('a1 a2 a1')
  await requests[2].succeed()
  await requests[1].succeed()
  expect(rows()).toBe('a1 a2 a3')
})

test('a failure in the middle keeps the rows, and the same page is asked again', async () => {
  search('a')
  await requests[0].succeed()
  send(Act.loadMore())
  await requests[1].fail()
  expect(failed()).toBe('load')
  expect(list()).toMatchObject({ doing: undefined, noMore: false })
  send(Act.loadMore())
  expect(failed()).toBe('')
  await requests[2].succeed()
  expect(rows()).toBe('a1 a2 a3 a4 a5 a6')
})

test('what was typed but not found does not mix into the rows', async () => {
  search('a')
  await requests[0].succeed()
  send(Act.type('b'), Act.loadMore())
  await requests[1].succeed()
  search('c')
  await requests[2].fail()
  send(Act.loadMore())
  await requests[3].fail()
  expect(failed()).toBe('refresh load')
  send(Act.loadMore())
  await requests[4].succeed()
  expect(failed()).toBe('refresh')
  expect(requests.join(' ')).toBe('a1 a2 c1 a3 a3')
})

test('without a first page, loading more asks for it', async () => {
  search('a')
  await requests[0].fail()
  send(Act.loadMore())
  await requests[1].succeed()
  expect(rows()).toBe('a1 a2 a3')
  expect(requests.join(' ')).toBe('a1 a1')
})

test('rows that have moved up between two pages are fetched, too', async () => {
  await open(2, 0, 5)
  ids = ids.filter((id) => ![1, 2, 4, 5].includes(id))
  send(Act.loadMore())
  expect(await answerAll()).toBe('a3 a2 a1')
  expect(rows()).toBe('a3 a6 a7 a8')
  expect(list().noMore).toBe(true)
})

test('a change in a deep list renews what is in sight, the rest when it is scrolled to', async () => {
  ids = Array.from({ length: 60 }, (_, index) => index + 1)
  await open(20, 30, 34)
  const all = rows()
  const { returns } = list()
  ids.splice(30, 1)
  changes.add()
  send(Act.type('b'), Act.renewOutdated(), Act.renewOutdated())
  expect(await answerAll()).toBe('a11 a12 a10')
  expect(rows()).toBe(all.replace('a31 ', ''))
  expect(list()).toMatchObject({ returns, noMore: true })

  send(Act.renewOutdated())
  list().look = () => [{ place: 0, top: 0 }]
  send(Act.renewOutdated())
  expect(await answerAll()).toBe('a1')
})

test('a list that has grown above and below goes on to its end', async () => {
  await open(3, 6, 7)
  ids = [11, 12, ...ids, 9, 10, 13]
  changes.add()
  send(Act.renewOutdated())
  expect(await answerAll()).toBe('a3')
  expect([rows(), list().noMore]).toEqual(['a1 a2 a3 a4 a5 a6 a7', false])
  for (const _ of [4, 5]) {
    send(Act.loadMore())
    await answerAll()
  }
  expect([rows(), list().noMore]).toEqual(['a1 a2 a3 a4 a5 a6 a7 a8 a9 a10 a13', true])
  list().look = () => [{ place: 0, top: 0 }]
  send(Act.renewOutdated())
  await answerAll()
  expect(rows()).toBe('a11 a12 a1 a2 a3 a4 a5 a6 a7 a8 a9 a10 a13')
})

test.each([
  ['many were added above', 4, [11, 12, 13, 1, 2, 3, 4, 5, 6, 7, 8], 0],
  ['the last ones have moved to the top', 0, [7, 8, 1, 2, 3, 4, 5, 6], 5],
])('a page that has lost all its rows to others comes again with those beside it: %s', async (_, first, now, then) => {
  await open(3, first, first)
  ids = now
  changes.add()
  for (const place of [first, then]) {
    list().look = () => [{ place, top: 0 }]
    send(Act.renewOutdated())
    await answerAll()
  }
  expect(rows()).toBe(now.map((id) => `a${id}`).join(' '))
})

test.each([
  ['after a change', () => send(Act.renewOutdated())],
  ['wanted without one', () => send(Act.renew())],
])('a renewal that lost an answer changes nothing, and comes again: %s', async (what, renew) => {
  await open(2, 2, 3)
  const all = rows()
  if (what === 'after a change') changes.add()
  renew()
  await requests[0].succeed()
  await requests[1].fail()
  expect([rows(), failed()]).toEqual([all, 'renewal'])
  requests = []
  send(Act.renewOutdated())
  expect(await answerAll()).toBe('a1 a2')
})

test('what a change has overtaken is read once more, not for as long as others come', async () => {
  search('a')
  for (const request of [0, 1]) {
    changes.add()
    await requests[request].succeed()
  }
  expect([rows(), requests.length]).toEqual(['a1 a2 a3', 2])
  send(Act.renewOutdated())
  expect(requests).toHaveLength(3)
})
