import { expect, test } from 'vitest'
import { UserInfo } from '../model/user'
import { hasPermission } from './permission'

const user = UserInfo.fromJson({ authority: 'user' })
const admin = UserInfo.fromJson({ authority: 'admin' })

test.each([
  ['holds it', user, ['View Contact'], true],
  ['holds another', user, ['Create Customer'], false],
  ['administrator', admin, ['Create Customer'], true],
  ['before the permissions have come', admin, [], false],
  ['before it is known who asks', undefined, ['View Contact'], false],
])('%s', (_, userInfo, permissions, may) => {
  expect(hasPermission({ permissions, userInfo }, 'View Contact')).toBe(may)
})

test('an administrator sells before the permissions have come', () => {
  expect(hasPermission({ permissions: [], userInfo: admin }, 'Create Sales')).toBe(true)
  expect(hasPermission({ permissions: [], userInfo: user }, 'Create Sales')).toBe(false)
})
