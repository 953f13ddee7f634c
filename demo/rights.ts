import { randomBytes, scryptSync } from 'node:crypto'
import type { User } from './records'
import { Refusal } from './refusal'

export const mayDo = ({ authority, permissions }: User, permission: string) =>
  authority === 'admin' || permissions.includes(permission)

export function need(user: User, permission: string) {
  if (!mayDo(user, permission)) throw new Refusal('您没有这项操作的权限，请联系管理员')
}

/** A record belongs to one salesperson; an administrator may work on all. */
export const isInCharge = (user: User, owner: number) => user.authority === 'admin' || user.id === owner

export function needCharge(user: User, owner: number) {
  if (!isInCharge(user, owner)) throw new Refusal('这条记录由其他同事负责，您不能修改')
}

export function sealPassword(password: string) {
  const salt = randomBytes(8).toString('hex')
  return `${salt}:${digest(password, salt)}`
}

export function isPassword(password: string, sealed: string) {
  const [salt, expected] = sealed.split(':')
  return digest(password, salt) === expected
}

const digest = (password: string, salt: string) => scryptSync(password, salt, 16, { N: 1024 }).toString('hex')
