import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest'
import { type DemoServer, serve } from './main'

let server: DemoServer
let token: string

beforeAll(async () => {
  server = await serve()
  token = await signIn('demo')
})
afterAll(() => server.close())
beforeEach(() => server.reset())

const signed = { appApiSendTime: '1700000000000', appApiSignature: signatureOf('1700000000000') }

function signatureOf(time: string) {
  return bytesToHex(md5(utf8ToBytes(`appApiSendTime=${time}&appApiKey=abcdefgh`)))
}

async function send(path: string, form: string | Record<string, string> = {}, authorization = token) {
  const body = new URLSearchParams(form)
  for (const [name, value] of Object.entries(signed)) if (!body.has(name)) body.append(name, value)
  return fetch(`${server.url}/api/${path}`, { method: 'POST', body, headers: { authorization } })
}

async function signIn(user_name: string) {
  const { token_type, access_token } = await (await send('login', { user_name, password: 'velmoro' }, '')).json()
  return `${token_type} ${access_token}`
}

describe('who may ask', () => {
  test('a wrong signature is refused in words, a wrong or ended token with 401', async () => {
    const unsigned = await send('v1/profile', { appApiSignature: signatureOf('1') })
    expect([unsigned.status, (await unsigned.json()).status]).toEqual([200, 'error'])

    expect((await send('v1/profile', {}, 'Bearer nobody')).status).toBe(401)
    const own = await signIn('seller')
    expect((await (await send('v1/profile', {}, own)).json()).name).toBe('林晓雯')
    await send('logout', {}, own)
    expect((await send('v1/profile', {}, own)).status).toBe(401)
  })

  test('a picture comes back under the address that its upload names', async () => {
    const body = new FormData()
    body.append('file', new File(['picture'], 'me.png', { type: 'image/png' }))
    const headers = { authorization: token }
    const answer = await fetch(`${server.url}/api/upload/avatars/picture`, { method: 'POST', body, headers })
    const { pathname, url } = await answer.json()
    expect(await (await fetch(url)).text()).toBe('picture')

    await send('v1/auth/user/profileSave', { avatar_location: pathname })
    expect((await (await send('v1/profile')).json()).avatar).toBe(url)
  })
})

test('forms are read in both encodings', async () => {
  await send('v1/permissions', 'name=%E7%8E%8B+%26&ids=%5B1%2C+2%5D&empty=')
  await send('v1/permissions', 'ids%5B%5D=1&ids%5B%5D=2&rows%5B0%5D%5Bname%5D=a&value[to]=3&value%5Bby%5D%5B%5D=4')
  const [first, second] = server.requests.map(({ fields }) => fields)
  expect(first).toEqual({ ...signed, name: '王 &', ids: '[1, 2]', empty: '' })
  expect(second).toEqual({ ...signed, ids: ['1', '2'], rows: [{ name: 'a' }], value: { to: '3', by: ['4'] } })
})

test('a path can be refused, broken off and calmed, and the server can go away and come back', async () => {
  server.behave('v1/profile', { refuse: '请稍后再试', times: 1 })
  expect(await (await send('v1/profile')).json()).toEqual({ status: 'error', message: '请稍后再试' })
  expect((await (await send('v1/profile')).json()).name).toBe('陈思远')

  server.behave('*', { breakOff: true })
  await expect(send('v1/profile')).rejects.toThrow()
  server.calm()
  await server.stop()
  await expect(send('v1/profile')).rejects.toThrow()
  await server.restart()
  expect((await send('v1/profile')).status).toBe(200)
  server.expireTokens()
  expect((await send('v1/profile')).status).toBe(401)
  token = await signIn('demo')
})
