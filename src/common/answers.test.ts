import { expect, test } from 'vitest'
import { showAnswer } from './answers'
import { install } from './surface'

test.each([
  [undefined, []],
  [{}, ['请重试！']],
  [{ status: 'success', message: '保存成功' }, ['保存成功']],
  [{ status: 'success', message: '' }, []],
  [{ status: 'error', message: '' }, ['请重试！']],
  [{ status: 'error', message: { password: ['密码太短'] } }, ['密码太短']],
])('after %j the user reads %j', (answer, texts) => {
  const heard: string[] = []
  install({ toast: (text) => heard.push(text) })
  showAnswer(answer)
  expect(heard).toEqual(texts)
})
