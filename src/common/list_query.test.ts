import { expect, test } from 'vitest'
import type { AnyAction } from '../framework/action'
import { emptyQuery, type FilterCondition, fieldsOf, ListQueryAction, withListQuery } from './list_query'

const reduce = withListQuery((state) => state)
const after = (...actions: AnyAction[]) => actions.reduce(reduce, emptyQuery())
const sort = (index: number, value: string) => ListQueryAction.changeSort({ index, value })
const date = (value: string): FilterCondition => ({ type: 'date', title: '', value })

const plain = { pageSize: '10', dataIndex: 'assignedDate', order: 'desc', page: '1', name: '' }
const byContact = { dataIndex: 'contactedDate', sort: 'contactedDate' }
const open = [null, null]

test.each([
  ['nothing was chosen', [], {}],
  ['the option in force was tapped', [sort(0, 'assignedDate')], { sort: 'assignedDate', order: 'asc' }],
  ['another option was tapped', [sort(0, 'assignedDate'), sort(1, 'contactedDate')], byContact],
  ['one was tapped thrice', [1, 1, 1].map((index) => sort(index, 'contactedDate')), byContact],
  [
    'the filter was opened, and again after a choice',
    [
      ListQueryAction.openFilter([date('createdDate'), date('assignedDate')]),
      ListQueryAction.searchParams({ createdDate: ['2024-03-05 00:00:00.000', null], assignedDate: open }),
      ListQueryAction.openFilter([date('createdDate')]),
    ],
    { createdDate: ['2024-03-05 00:00:00.000', null], assignedDate: open },
  ],
  [
    'all was reset: the order stays',
    [
      sort(1, 'contactedDate'),
      sort(1, 'contactedDate'),
      ListQueryAction.searchParams({ status: '2' }),
      ListQueryAction.clearParams(),
    ],
    { order: 'asc' },
  ],
])('the query when %s', (_, actions, change) => {
  expect(fieldsOf({ dataIndex: 'assignedDate' })(after(...actions))).toEqual({ ...plain, ...change })
})

test('a search text goes out as it was typed, and lists without a field of their own are sorted by "id"', () => {
  const state = emptyQuery()
  state.searchController.text = ' 李 '
  expect(fieldsOf({})(state)).toEqual({ ...plain, dataIndex: 'id', name: ' 李 ' })
})
