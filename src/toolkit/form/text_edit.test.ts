import { expect, test } from 'vitest'
import { applyRules, digitsOnly, mobileDigits, moneyOnly, type TextRules, ungrouped } from './text_edit'

const mobile = { filter: mobileDigits, maxLength: 11 }
const cases: [what: string, before: string, typed: string, rules: TextRules, after: string][] = [
  ['a full field takes nothing more', '1234', '1x|234', { maxLength: 4 }, '1|234'],
  ['a long paste is cut at its own end', '12', '1abc|2', { maxLength: 4 }, '1ab|2'],
  ['the filter comes before the limit', '', '138-0013-8000|', { filter: digitsOnly, maxLength: 11 }, '13800138000|'],
  ['a country code is no part of a mobile number', '', '+86 138 0013 8000|', mobile, '13800138000|'],
  ['nor is it in its long form', '', '0086-13800138000|', mobile, '13800138000|'],
  ['marks go from any text, and the caret stays', '云', '\u2068云|杉\u2069', {}, '云|杉'],
  ['wide digits are digits', '', '１３８００１３８０００|', mobile, '13800138000|'],
  ['the first digit of a 186 number goes alone', '18612345678', '|8612345678', mobile, '|8612345678'],
  ['a mobile number may hold the code of the country', '1386', '13866|', mobile, '13866|'],
  ['a filter may refuse the edit', '1.23', '1.293|', { filter: (_, previous) => previous }, '1.23|'],
  ['money begins with a digit', '', '.|', { filter: moneyOnly }, '0.|'],
  ['money has no needless zero', '0', '05|', { filter: moneyOnly }, '5|'],
  ['money ends at the cent', '12.34', '12.345|', { filter: moneyOnly }, '12.34|'],
  ['money is digits alone', '', '1e5|', { filter: moneyOnly }, '|'],
  ['nor has it separators', '12000.0', '1,234,567.80|', { filter: moneyOnly }, '1234567.80|'],
  [
    'an account is one piece',
    '',
    ' 6222 0212–0200 １２３４ 567 |',
    { filter: ungrouped, maxLength: 20 },
    '6222021202001234567|',
  ],
  ['blanks push out nothing', '', ' 310000 |', { maxLength: 6 }, '310000|'],
  ['no half of an emoji stays', '123', '123😀|', { maxLength: 4 }, '123|'],
  ['a record over the limit is not cut by an edit', '12345', '1234|', { maxLength: 3 }, '1234|'],
]

test.each(cases)('%s', (_, before, typed, rules, after) => {
  const { text, caret } = applyRules(typed.replace('|', ''), typed.indexOf('|'), before, rules)
  expect(`${text.slice(0, caret)}|${text.slice(caret)}`).toBe(after)
})

test('tells when a text did not fit; blanks at its ends always do', () => {
  const isCut = (typed: string) => applyRules(typed, typed.length, '', { maxLength: 4 }).isCut
  expect(['123', ' 1234 ', '12345'].map(isCut)).toEqual([false, false, true])
})
