import { expect, test, vi } from 'vitest'
import { actionType } from '../framework/action'
import { type Context, effectOf, page, reducerOf } from '../framework/component'
import type { Navigator } from '../framework/navigator'
import { PageStore } from '../framework/page_store'
import { onceFor, showAnswer, submitting } from './answers'
import { install } from './surface'

test.each([
  [undefined, []],
  [{}, []],
  [{ status: 'success', message: '保存成功' }, ['保存成功']],
  [{ status: 'success', message: '' }, []],
  [{ status: 'error', message: '' }, ['请重试！']],
  [{ status: 'error', message: null }, ['请重试！']],
])('after %j the user reads %j', (answer, texts) => {
  const heard: string[] = []
  install({ toast: (text) => heard.push(text) })
  showAnswer(answer)
  expect(heard).toEqual(texts)
})

const initState = () => ({ isSubmit: false })
type State = ReturnType<typeof initState>

test('a screen submits once at a time, and again after a failure', async () => {
  const [save, busy] = [actionType<string>(), actionType<boolean>()]
  const send = vi.fn(async (_: Context, text: string) => {
    await null
    if (text === 'broken') throw new Error(text)
  })
  const form = page({
    initState,
    buildView: () => null,
    buildReducer: reducerOf<State>((on, put) => on(busy, put('isSubmit'))),
    buildEffect: effectOf<State>((on) => on(save, submitting('isSubmit', busy, send))),
  })
  const { root } = new PageStore(form, {}, {} as Navigator)
  const first = root.dispatch(save('broken'))
  expect(root.state.isSubmit).toBe(true)
  await root.dispatch(save('second tap'))
  await first
  expect(root.state.isSubmit).toBe(false)
  await root.dispatch(save('again'))
  expect(send.mock.calls.map(([, text]) => text)).toEqual(['broken', 'again'])
})

test('each thing is sent once at a time, whatever becomes of the others', async () => {
  const answers = new Map<number, () => void>()
  const send = vi.fn((_: Context, id: number) => new Promise<void>((answer) => answers.set(id, answer)))
  const claim = onceFor(send)
  const context = {} as Context
  const first = claim(context, 5)
  void claim(context, 5)
  void claim(context, 9)
  answers.get(5)?.()
  await first
  void claim(context, 5)
  expect(send.mock.calls.map(([, id]) => id)).toEqual([5, 9, 5])
})
