import { expect, test } from 'vitest'
import { type Check, email, mobileNumber, numeric, pattern, required, url } from './checks'

/** A whole number with this beginning. */
const eleven = (beginning: string) => beginning.padEnd(11, '0')

const cases: [name: string, check: Check, good: unknown[], bad: unknown[]][] = [
  ['required', required('!'), [' ', 0, false, [0], { a: 1 }, new Date()], [undefined, null, '', [], {}]],
  ['numeric', numeric('!'), ['', '13800138000', '-1.5'], ['12a', ' ', 'Infinity', 'NaN']],
  ['pattern', pattern(/(1[38]\d{9})$/, '!'), ['', undefined, '13800138000'], ['12800138000', '1380013800']],
  [
    'mobileNumber',
    mobileNumber('!'),
    ['', ...['130', '147', '149', '155', '166', '172', '175', '186', '199', '1705'].map(eleven)],
    ['1380013800', ...['120', '144', '146', '154', '171', '1701'].map(eleven)],
  ],
  ['email', email('!'), ['', ' li.ming+crm@mail.example.com '], ['li', 'li@', 'li@example', 'li ming@example.com']],
  [
    'url',
    url('!'),
    ['', 'example.com', 'https://www.example.com:8080/a_b?c=d', 'ftp://example.cn', '公司.中国'],
    ['example', 'http://localhost', 'my_shop.example.com', 'javascript:alert(1)', 'ws://example.com', 'a b.com'],
  ],
]

test.each(cases)('%s', (_, check, good, bad) => {
  expect(good.filter((value) => check(value) !== undefined)).toEqual([])
  expect(bad.filter((value) => check(value) !== '!')).toEqual([])
})
