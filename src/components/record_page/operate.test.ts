import { expect, test } from 'vitest'
import { install } from '../../common/surface'
import type { Context } from '../../framework/component'
import { operate } from './operate'

test('a change under way is not sent a second time from the same screen or card', async () => {
  install({ dialog: async (_, { buttons }) => buttons.indexOf('确定') })
  const question = { title: '领取客户', message: '你确定要领取此客户吗', buttons: ['取消', '确定'] }
  const events: string[] = []
  const answers: ((answer: { status: string }) => void)[] = []
  const claim = (context: object, name: string) =>
    operate(context as Context, {
      question,
      send() {
        events.push(`send ${name}`)
        return new Promise<{ status: string }>((answer) => answers.push(answer))
      },
      done: () => events.push(`done ${name}`),
    })

  const [card, otherCard] = [{}, {}]
  const results = [claim(card, 'a'), claim(card, 'a'), claim(otherCard, 'b')]
  await expect.poll(() => events).toEqual(['send a', 'send b'])
  answers[0]({ status: 'success' })
  answers[1]({ status: 'error' })
  expect(await Promise.all(results)).toEqual([true, undefined, false])
  expect(events).toEqual(['send a', 'send b', 'done a'])
})
