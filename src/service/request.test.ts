import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { type DemoServer, serve } from '../../demo/main'
import { login } from '../api/login'
import { uploadAvatar } from '../api/logined_info'
import { context } from '../api/testing'
import { getToken, removeToken, setToken } from '../common/preferences'
import { settings } from '../common/settings'
import { install } from '../common/surface'
import { GlobalAction } from '../global_store/action'
import { GlobalStore } from '../global_store/store'
import { integer, type JsonMap, record } from '../model/record'
import { clock } from '../platform/clock'
import { clientPost, post, type Result, upload } from './request'

let server: DemoServer
const rawMap: Result<JsonMap | undefined> = (answer) => answer
/** What the user has seen, in order. */
const seen: string[] = []
const note = (text: string) => () => void seen.push(text)
const told = () => new Promise((resolve) => setTimeout(resolve)).then(() => seen.splice(0))

beforeAll(async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  server = await serve()
  settings.apiBase = `${server.url}/api/`
  install({
    toast: (text) => void seen.push(`toast ${text}`),
    dialog: async (_, { message }) => void seen.push(`dialog ${message}`),
    startOver: (route) => void seen.push(`start over at ${route}`),
  })
})
afterAll(() => server.close())
beforeEach(async () => {
  server.reset()
  seen.length = 0
  expect(await login(context, 'demo', 'velmoro', '')).toBe('')
})

describe('the bytes sent', () => {
  const now = clock.now
  beforeEach(() => {
    clock.now = () => 1700000000000
    return () => {
      clock.now = now
    }
  })
  const signed = 'appApiSendTime=1700000000000&appApiSignature=da2384dcd7393e763a85e62ce2d7b4d5'
  const fields = {
    none: null,
    empty: '',
    name: '王 &',
    count: 5,
    ids: [1, 2],
    nobody: [],
    value: { to: 3, by: [{ id: 4 }, null] },
    date: new Date(2024, 2, 5, 10, 20, 30, 40),
  }

  test('of a post: every value is one text', async () => {
    await post(context, 'v1/permissions', rawMap, { fields })
    expect(server.requests.at(-1)?.body).toBe(
      'empty=&name=%E7%8E%8B+%26&count=5&ids=%5B1%2C+2%5D&nobody=%5B%5D' +
        '&value=%7Bto%3A+3%2C+by%3A+%5B%7Bid%3A+4%7D%2C+null%5D%7D&date=2024-03-05+10%3A20%3A30.040&' +
        signed,
    )
    expect(server.requests.at(-1)?.headers.authorization).toBe(getToken())
  })

  test('of a client post: lists and maps are fields of their own', async () => {
    await clientPost(context, 'v1/permissions', rawMap, { fields })
    expect(server.requests.at(-1)?.body).toBe(
      'empty=&name=%E7%8E%8B+%26&count=5&ids%5B%5D=1&ids%5B%5D=2' +
        '&value%5Bto%5D=3&value%5Bby%5D%5B0%5D%5Bid%5D=4&value%5Bby%5D%5B%5D&date=2024-03-05+10%3A20%3A30.040&' +
        signed,
    )
    expect(server.requests.at(-1)?.headers.accept).toBe('accept: application/json')
  })

  test('of an upload: one picture with its name, and the signature', async () => {
    await upload(context, 'v1/permissions', rawMap, { image: new Blob(['picture']), imageName: '合同.png' })
    const { file, fields } = server.requests.at(-1)!
    expect([file?.name, await file?.text()]).toEqual(['合同.png', 'picture'])
    expect(new URLSearchParams(fields as Record<string, string>).toString()).toBe(signed)
  })
})

describe('failures', () => {
  const Row = record({ userId: integer })
  const readRow: Result<unknown> = (answer) => answer && Row.fromJson(answer)
  const ways = {
    read: () => post(context, 'v1/profile', readRow),
    write: () => post(context, 'v1/profile', readRow, { isWrite: true }),
    clientPost: () => clientPost(context, 'v1/profile', readRow),
    upload: () => upload(context, 'v1/profile', readRow, { image: new Blob(), imageName: 'a.png' }),
  }
  const words = { read: [], write: ['toast 请重试！'], clientPost: ['dialog 请重试！'], upload: ['dialog 请重试！'] }

  test.each([
    ['another status', { status: 500 }],
    ['no answer', { breakOff: true }],
    ['no JSON', { raw: '<html>' }],
    ['a record of another kind', { raw: '{"userId":"seven"}' }],
  ])('%s gives nothing, and each way tells it in its own words', async (_, behaviour) => {
    server.behave('v1/profile', behaviour)
    for (const [way, send] of Object.entries(ways)) {
      expect(await send()).toBeUndefined()
      expect(await told()).toEqual(words[way as keyof typeof ways])
    }
  })

  test('an answer that is no object', async () => {
    server.behave('v1/profile', { raw: '[1,2]' })
    expect(await clientPost(context, 'v1/profile', rawMap)).toEqual({ data: [1, 2] })
    server.behave('v1/profile', { raw: '"text"' })
    expect(await post(context, 'v1/profile', rawMap)).toEqual({ data: 'text' })
    expect(await clientPost(context, 'v1/profile', rawMap)).toBeUndefined()
  })

  test('a refusal is shown on demand only, and otherwise left to the caller', async () => {
    server.behave('v1/profile', { refuse: '客户已被认领' })
    expect(await post(context, 'v1/profile', rawMap)).toEqual({ status: 'error', message: '客户已被认领' })
    expect(await told()).toEqual([])
    expect(await post(context, 'v1/profile', rawMap, { showError: true })).toBeUndefined()
    server.behave('v1/profile', { raw: '{"status":"error","message":null}' })
    expect(await clientPost(context, 'v1/profile', rawMap, { showError: true })).toBeUndefined()
    expect(await told()).toEqual(['dialog 客户已被认领', 'dialog 请重试！'])
  })

  test('a code of the business is no status, whatever its kind', async () => {
    server.behave('v1/profile', { raw: '{"code":"HT-2024-401"}' })
    expect(await post(context, 'v1/profile', rawMap)).toEqual({ code: 'HT-2024-401' })
  })
})

describe('an expired login', () => {
  const ended = ['start over at login', 'toast 登录已过期，请重新登录']

  test.each([{ status: 401 }, { raw: '{"code":"401","status":"success"}' }])(
    'ends the sign-in once, however many requests find out: %j',
    async (behaviour) => {
      GlobalStore.store.dispatch(GlobalAction.changePermissions(['Create Customer']))
      server.behave('*', behaviour)
      const picture = new File([], 'me.png')
      const ways = [
        post(context, 'v1/profile', rawMap),
        clientPost(context, 'v1/profile', rawMap),
        uploadAvatar(context, picture),
      ]
      for (const way of ways) void way.then(note('goes on'))
      await expect.poll(() => server.requests.length).toBeGreaterThan(ways.length)
      await expect.poll(() => seen).toEqual(ended)
      expect(await told()).toEqual(ended)
      expect([getToken(), GlobalStore.store.state.permissions]).toEqual([undefined, []])
    },
  )

  test.each([{ status: 401 }, { status: 500 }, { refuse: '客户已被认领' }, { raw: '{"message":"已认领1位客户"}' }])(
    'of an earlier sign-in leaves the present one alone, as does any late answer: %j',
    async (behaviour) => {
      const answerLate = server.hold('v1/profile', behaviour)
      const late = clientPost(context, 'v1/profile', rawMap, { showError: true })
      void late.then(note('goes on'))
      setToken('Bearer new')
      answerLate()
      await fetch(`${server.url}/privacy_policy.html`)
      expect([getToken(), await told()]).toEqual(['Bearer new', []])
    },
  )

  test('is told once, also when the token is gone: screens may still ask while they are taken away', async () => {
    removeToken()
    void post(context, 'v1/profile', rawMap)
    await expect.poll(() => seen).toEqual(ended)
    void post(context, 'v1/profile', rawMap)
    await expect.poll(() => server.requests.length).toBe(3)
    expect(await told()).toEqual(ended)
  })

  test('ends all that its screens were at: nothing more is sent for them', async () => {
    const asked = server.requests.length
    void post({ ...context, isPast: true }, 'v1/profile', rawMap, { isWrite: true }).then(note('goes on'))
    await post(context, 'v1/banners', rawMap)
    expect([server.requests.length - asked, await told()]).toEqual([1, []])
  })
})
