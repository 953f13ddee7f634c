import { expect, test } from 'vitest'
import { columnsOf, entriesOf, pathText } from './linkage_path'

const tree = [
  {
    label: '制造业',
    value: 1,
    children: [
      { label: '电子', value: 11, children: [] },
      { label: '其他', children: [{ label: '玩具', value: 121 }] },
    ],
  },
  { label: '批发业', value: '2', children: '无' },
]

test.each([
  [undefined, ''],
  [2, '批发业'],
  ['11', '制造业/电子'],
  [99, ''],
  [['1', '11'], '制造业/电子'],
  ['[1, 11]', '制造业/电子'],
  ['["1","11"]', '制造业/电子'],
  [[1, 99], '制造业/'],
  [[99, 1], '制造业'],
  [[2, 5, 6], '批发业/'],
])('the text for %j is "%s"', (value, text) => {
  expect(pathText(tree, value)).toBe(text)
})

test('turning a wheel puts those of the levels below back to their top', () => {
  const [first, second, third] = columnsOf(tree)([0, 1])
  expect([first, second, third].map(({ texts, index }) => texts[index])).toEqual(['制造业', '其他', '玩具'])
  expect(entriesOf(tree, second.turnTo(0)).map(({ label }) => label)).toEqual(['制造业', '电子'])
  expect(entriesOf(tree, first.turnTo(1)).map(({ label }) => label)).toEqual(['批发业'])
})
