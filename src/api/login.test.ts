import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { type DemoServer, serve } from '../../demo/main'
import { getToken, removeToken } from '../common/preferences'
import { settings } from '../common/settings'
import { install } from '../common/surface'
import type { Context } from '../framework/component'
import { GlobalAction } from '../global_store/action'
import { GlobalStore } from '../global_store/store'
import { UserInfo } from '../model/user'
import { forgetPassword, getProductSpecs, getUpdateVersion, login, register, sendCode } from './login'
import { context } from './testing'

let server: DemoServer
const dialogs: string[] = []

beforeAll(async () => {
  server = await serve()
  settings.apiBase = `${server.url}/api/`
  settings.versionBase = `${server.url}/version/`
  install({ dialog: async (_, { message }) => void dialogs.push(message) })
})
afterAll(() => server.close())
beforeEach(() => {
  server.reset()
  removeToken()
  dialogs.length = 0
})

const failed = '请求出错，请重试!'

test.each([
  ['{"token_type":"Bearer","access_token":"t"}', '', 'Bearer t'],
  ['{"status":"error","message":"密码错误"}', '密码错误', undefined],
  ['{"status":"success","message":"好","token_type":"Bearer","access_token":"t"}', '好', undefined],
  ['{"status":"error","message":{"password":["密码太短"]}}', '密码太短', undefined],
  ['{"status":"error","message":""}', failed, undefined],
  ['{"status":"error","message":null}', failed, undefined],
  ['{"token_type":"Bearer","access_token":null}', failed, undefined],
  ['{"status":"error"}', failed, undefined],
  ['{"token_type":null,"access_token":null}', failed, undefined],
  ['[]', failed, undefined],
  ['<html>', failed, undefined],
])('the answer %s reads "%s"', async (raw, message, token) => {
  server.behave('login', { raw })
  expect(await login(context, 'demo', 'velmoro', '')).toBe(message)
  expect(getToken()).toBe(token)
})

test('a new sign-in finds nothing of the last user', async () => {
  GlobalStore.store.dispatch(GlobalAction.changeUserInfo(UserInfo.fromJson({ authority: 'admin' })))
  expect(await login(context, 'seller', 'velmoro', '')).toBe('')
  expect(GlobalStore.store.state.userInfo).toBeUndefined()
  expect(server.requests[0].body).toMatch(
    /^user_name=seller&password=velmoro&apikey=\d{4}-\d\d-\d\d\+\d\d%3A\d\d%3A\d\d\.\d{3}&appApiSendTime=\d{13}&appApiSignature=[0-9a-f]{32}&rid=$/,
  )
})

test.each([{ isOpen: false }, { isOpen: true, isShown: false }])(
  'an answer that comes after its screen was left signs nobody in: %j',
  async (left) => {
    await login(context, 'seller', 'velmoro', '')
    const token = getToken()
    await login(left as Context, 'demo', 'velmoro', '')
    expect(getToken()).toBe(token)
  },
)

test('registering, forgetting the password and the code by SMS', async () => {
  const mobile = '13900001111'
  const { lists, select } = (await getProductSpecs())!
  expect(lists.map(({ value }) => value)).toContain(select)
  expect((await sendCode(mobile, ''))?.status).toBe('success')

  const account = { spec_id: String(select), user_name: 'new', password: ' a b ', captcha: '0', mobile }
  expect(await register(context, account)).toBe('验证码不正确')
  expect(await register(context, { ...account, captcha: '123456' })).toBe('')

  removeToken()
  expect(await forgetPassword(context, 'new', mobile, 'other', '0')).toBe(false)
  expect(dialogs).toEqual(['验证码不正确'])
  expect(await forgetPassword(context, 'new', mobile, 'other', '123456')).toBe(true)
  expect(getToken()).toMatch(/^Bearer /)
  expect(await login(context, 'new', 'other', '')).toBe('')
})

test('a failed version check is told from "nothing newer"', async () => {
  expect(await getUpdateVersion()).toEqual({})
  server.offerVersion({ versionName: '2.0', content: '更快' })
  expect((await getUpdateVersion())?.version).toMatchObject({ versionName: '2.0', isForce: 0 })
  server.behave('update_version', { raw: '{"status":"success","data":{"isForce":1}}' })
  expect((await getUpdateVersion())?.version).toMatchObject({ versionName: '', isForce: 1 })
  for (const raw of ['{"status":"success","data":[]}', '{"status":"error","message":"没有新版本"}']) {
    server.behave('update_version', { raw })
    expect(await getUpdateVersion()).toEqual({})
  }
  for (const failure of [{ status: 500 }, { raw: '{"data":{"versionName":"2.0"}}' }]) {
    server.behave('update_version', failure)
    expect(await getUpdateVersion()).toBeUndefined()
  }
  server.hold('update_version')
  expect(await getUpdateVersion(50)).toBeUndefined()
})

test('without a network every request ends', async () => {
  await server.close()
  expect(await login(context, 'demo', 'velmoro', '')).toBe(failed)
  expect(await forgetPassword(context, 'demo', '', '', '')).toBe(false)
  expect(dialogs).toEqual(['请重试！'])
  expect([await sendCode('', ''), await getProductSpecs()]).toEqual([undefined, undefined])
  await server.restart()
})
