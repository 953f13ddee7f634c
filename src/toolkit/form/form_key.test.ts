import { expect, test } from 'vitest'
import { numeric, required } from './checks'
import { FormKey, trimmed } from './form_key'

test('has the values of every field, and knows which were changed', () => {
  const form = new FormKey()
  form.show('name', { name: 'name', initial: '', transform: trimmed })
  form.show('gender', { name: 'gender', initial: 'm' })
  form.show('unnamed', { initial: 'left out' })
  expect(form.validate()).toBe(true)
  expect(form.edited).toEqual([])
  expect(form.values).toEqual({ name: '', gender: 'm' })
  form.set('name', ' 李 ')
  expect(form.values).toEqual({ name: '李', gender: 'm' })
  expect(form.field('name')?.value).toBe(' 李 ')
  form.set('gender', 'f')
  form.set('name', '')
  expect(form.edited).toEqual(['gender', 'name'])
  expect(form.holdsSomething).toBe(true)
  form.set('gender', 'm')
  expect(form.holdsSomething).toBe(false)
})

test('gives the first failing message of each field on the screen', () => {
  const form = new FormKey()
  const refused: ReadonlySet<string>[] = []
  form.connect((ids) => refused.push(ids))
  const checks = [required('填写'), numeric('数字')]
  form.show('a', { name: 'a', initial: '', checks })
  form.show('b', { name: 'b', initial: 'x', checks })
  form.show('silent', { name: 'silent', checks: [required('')] })
  form.show('gone', { name: 'gone', checks })
  form.hide('gone')
  expect(form.validate()).toBe(false)
  expect(['a', 'b', 'silent', 'gone'].map((id) => form.field(id)?.error)).toEqual(['填写', '数字', '', undefined])
  expect(refused).toEqual([new Set(['a', 'b', 'silent'])])
  form.set('b', '1')
  expect(form.field('b')?.error).toBeUndefined()
})

test('a field that returns has its value, but starts anew from another record', () => {
  const form = new FormKey()
  const money = (initial: string) => form.show('money', { name: 'money', initial })
  money('100')
  form.set('money', '50')
  form.hide('money')
  expect(form.values).toEqual({ money: '50' })
  money('100')
  expect(form.field('money')?.value).toBe('50')
  form.hide('money')
  money('300')
  expect(form.values).toEqual({ money: '300' })
})

test('a reset takes the initial values that come with the next drawing', () => {
  const form = new FormKey()
  form.show('begin', { name: 'begin', initial: '2024-03-05' })
  form.set('begin', '2024-03-06')
  form.reset()
  form.show('begin', { name: 'begin', initial: undefined })
  expect(form.edited).toEqual([])
  expect(form.field('begin')?.value).toBeUndefined()
})
