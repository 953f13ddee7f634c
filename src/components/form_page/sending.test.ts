import { beforeEach, expect, test, vi } from 'vitest'
import { readArguments } from '../../common/opened_with'
import type { Context } from '../../framework/component'
import type { JsonMap } from '../../model/record'
import { lateAnswer } from '../../service/request'
import { Sending, type Traces } from './sending'

vi.mock('../../service/request', () => ({ lateAnswer: vi.fn() }))

interface Note {
  readonly id?: number
  readonly text: unknown
}

/** What the server has stored. */
let notes: Note[]
let canList: boolean
const change = vi.fn(async () => arrived)

const traces: Traces<Note> = {
  list: async () => (canList ? { lists: [...notes] } : {}),
  isSent: ({ text }, sent) => text === sent.text,
  stored: '已保存',
}

const context = {} as Context
const arrived = { status: 'success', message: '提交成功' }
const refused: JsonMap = { status: 'error', message: '不行' }

interface Way {
  readonly arrives?: boolean
  readonly hasId?: boolean
  readonly answer?: JsonMap
  readonly late?: JsonMap
}

/** A form with what `way` says of its requests: whether they arrive, and what answer comes, in time or late. */
async function open(own: Partial<Traces<Note>> = {}) {
  const sending = new Sending({ ...traces, ...own }, readArguments({}))
  sending.begin(context)
  await null
  return (text: string, { arrives = true, hasId = true, answer, late }: Way = {}) =>
    sending.store(context, { text }, async () => {
      if (arrives) notes.unshift({ text, ...(hasId && { id: 10 + notes.length }) })
      vi.mocked(lateAnswer).mockReturnValue(answer ? undefined : Promise.resolve(late))
      return answer
    })
}

beforeEach(() => {
  notes = [{ id: 3, text: '电话未接' }]
  canList = true
})

test('what arrived though its answer got lost is a success, and not sent again', async () => {
  const save = await open()
  expect(await save('电话未接')).toBeUndefined()
  expect(await save('电话未接')).toEqual(arrived)
  expect(notes).toHaveLength(2)
})

test('one just like it that was there before counts for nothing, with or without an identifier', async () => {
  for (const hasId of [true, false]) {
    notes = [{ text: '电话未接', ...(hasId && { id: 3 }) }]
    const save = await open()
    await save('电话未接', { arrives: false, hasId })
    expect(notes).toHaveLength(1)
    await save('电话未接', { hasId })
    expect(notes).toHaveLength(2)
    expect(await save('电话未接', { hasId })).toEqual(arrived)
    expect(notes).toHaveLength(2)
  }
})

test('a late answer tells it for certain, whatever the list says', async () => {
  const save = await open({ isSent: () => false })
  await save('已签', { late: arrived })
  expect(await save('已签')).toEqual(arrived)
  const other = await open({ isSent: () => true })
  await other('已签', { arrives: false, late: refused })
  expect(await other('已签', { answer: arrived })).toEqual(arrived)
  expect(notes).toHaveLength(3)
})

test('what the form holds by now goes into the record, else the user hears of it and the next tap stores another', async () => {
  const save = await open({ change })
  await save('旧')
  expect(await save('新')).toEqual(arrived)
  expect(change).toHaveBeenCalledWith(context, expect.objectContaining({ text: '旧' }), { text: '新' })
  expect(notes).toHaveLength(2)

  const other = await open()
  await other('旧')
  expect(await other('新')).toBe('已保存')
  expect(notes).toHaveLength(3)
  expect(await other('新', { answer: arrived })).toEqual(arrived)
  expect(notes).toHaveLength(4)
})

test('where nobody knows what was there before, the user hears that it may have arrived, and decides', async () => {
  canList = false
  const save = await open()
  await save('电话未接', { arrives: false })
  canList = true
  expect(await save('电话未接')).toContain('可能已成功')
  expect(notes).toHaveLength(1)
  await save('电话未接')
  expect(notes).toHaveLength(2)
})

test('nothing is sent again while nobody tells', async () => {
  const save = await open()
  await save('旧')
  canList = false
  expect(await save('旧')).toBe('请重试！')
  canList = true
  expect(await save('旧')).toEqual(arrived)
  expect(notes).toHaveLength(2)
})

test('who may not see the list hears that it may have arrived, and decides', async () => {
  const save = await open({ list: async () => ({ isRefused: true }) })
  await save('旧')
  expect(await save('旧')).toContain('可能已成功')
  expect(await save('旧', { answer: arrived })).toEqual(arrived)
})

test('a list that hangs does not hold up a save, nor its words', async () => {
  vi.useFakeTimers()
  const save = await open({ list: () => new Promise(() => {}) })
  const saving = save('旧', { answer: arrived })
  await vi.advanceTimersByTimeAsync(3000)
  expect(await saving).toEqual(arrived)
  vi.useRealTimers()
})

test('what has arrived, and was changed or deleted since by somebody else, does not hold up the form for ever', async () => {
  const save = await open({ change })
  await save('旧', { late: arrived })
  notes = []
  expect(await save('新')).toContain('可能已成功')
  expect(await save('新', { answer: arrived })).toEqual(arrived)
})
