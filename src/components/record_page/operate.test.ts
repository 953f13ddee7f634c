import { beforeEach, expect, test, vi } from 'vitest'
import { type DialogContent, install } from '../../common/surface'
import type { Context } from '../../framework/component'
import type { StatusCode } from '../../model/status_code'
import { lateAnswer } from '../../service/request'
import { operate } from './operate'

vi.mock('../../service/request', () => ({ lateAnswer: vi.fn() }))

const events: string[] = []
/** How to answer what was sent. */
const answers = new Map<string, (status?: string) => void>()
beforeEach(() => void events.splice(0))

const [remove, keep] = ['delete', 'keep'].map((path) =>
  Object.assign(
    (_: Context, id: number) => {
      events.push(`${path} ${id}`)
      return new Promise<StatusCode | undefined>((resolve) =>
        answers.set(`${path} ${id}`, (status) => resolve(status ? { code: 0, status, message: '' } : undefined)),
      )
    },
    { path },
  ),
)
const question = { title: '删除', message: '确定要删除吗？', buttons: ['取消', '确定'] }

test('only the very same change is a double tap; each hears of its own end', async () => {
  install({ dialog: async (_, { buttons }) => buttons.indexOf('确定') })
  const screen = {} as Context
  const change = (write: typeof remove, id: number) =>
    operate(screen, { question, change: [write, id], done: () => events.push(`${write.path} ${id} is done`) })

  const first = [change(remove, 1), change(remove, 1)]
  const others = [change(remove, 2), change(keep, 1)]
  await expect.poll(() => events).toEqual(['delete 1', 'delete 2', 'keep 1'])
  answers.get('delete 2')!('success')
  answers.get('keep 1')!('error')
  expect(await Promise.all(others)).toEqual([true, false])
  answers.get('delete 1')!('success')
  expect(await Promise.all(first)).toEqual([true, undefined])
  expect(events.slice(3)).toEqual(['delete 2 is done', 'delete 1 is done'])
})

test('a success that comes late is told and followed up, though something else has been done since', async () => {
  install({ toast: (text) => events.push(text) })
  const screen = { isShown: true } as Context
  vi.mocked(lateAnswer).mockReturnValue(Promise.resolve({ status: 'success', message: '删除成功' }))
  const first = operate(screen, { change: [remove, 1], done: () => events.push('leave') })
  vi.mocked(lateAnswer).mockReturnValue(undefined)
  const second = operate(screen, { change: [keep, 1] })
  answers.get('keep 1')!('success')
  answers.get('delete 1')!()
  await Promise.all([first, second])
  expect(events.slice(2)).toEqual(['删除成功', 'leave'])
})

test.each([[['取消', '确定']], [['确定', '取消']]])(
  'a patient question with the buttons %j takes only a yes for one',
  async (buttons) => {
    let asked: DialogContent | undefined
    install({
      dialog: async (_, content) => {
        asked = content
        return undefined
      },
    })
    await operate({} as Context, { question: { ...question, buttons }, isPatient: true, change: [remove, 1] })
    const tap = (text: string) => asked!.mayClose!(asked!.buttons.indexOf(text))
    expect(await tap('取消')).toBe(true)
    expect(events).toEqual([])
    for (const [status, closes] of [
      ['error', false],
      ['success', true],
    ] as const) {
      const closed = tap('确定')
      await expect.poll(() => events).toHaveLength(1)
      answers.get('delete 1')!(status)
      expect(await closed).toBe(closes)
      events.length = 0
    }
  },
)
