import { expect, test } from 'vitest'
import type { AnyAction } from '../../framework/action'
import type { JsonMap } from '../../model/record'
import { emptyQuery, fieldsOf, ListQueryAction, reduceQuery } from './list_query'
import { emptyList } from './paging'

const periods = ['createdDate', 'assignedDate'].map((value) => ({ type: 'date', title: '', value }) as const)
const fresh = () => ({ ...emptyList(), ...emptyQuery(periods) })
const after = (...actions: AnyAction[]) => actions.reduce((state, action) => reduceQuery(state, action), fresh())
const filter = (searchParams: JsonMap) => ListQueryAction.changeFilter({ searchParams, selectIndex: {} })
const sort = (index: number, value: string) => ListQueryAction.changeSort({ index, value })

const plain = { pageSize: '10', dataIndex: 'assignedDate', order: 'desc', page: '1', name: '' }
const byContact = { dataIndex: 'contactedDate', sort: 'contactedDate' }
const march = ['2024-03-05 00:00:00.000', null]

test.each([
  ['nothing was chosen', [], {}],
  ['the option in force was tapped', [sort(0, 'assignedDate')], { sort: 'assignedDate', order: 'asc' }],
  ['another option was tapped', [sort(0, 'assignedDate'), sort(1, 'contactedDate')], byContact],
  ['one was tapped thrice', [1, 1, 1].map((index) => sort(index, 'contactedDate')), byContact],
  ['a filter was confirmed', [filter({ createdDate: march })], { createdDate: march, assignedDate: [null, null] }],
  [
    'all was reset: the order stays',
    [sort(1, 'contactedDate'), sort(1, 'contactedDate'), filter({ status: '2' }), ListQueryAction.clearFilter()],
    { order: 'asc' },
  ],
])('the query when %s', (_, actions, change) => {
  expect(fieldsOf({ dataIndex: 'assignedDate' })(after(...actions))).toEqual({ ...plain, ...change })
})

test('a search text goes out as it was typed, and lists without a field of their own are sorted by "id"', () => {
  const state = fresh()
  state.searchController.text = ' 李 '
  expect(fieldsOf({})(state)).toEqual({ ...plain, dataIndex: 'id', name: ' 李 ' })
})
