import { randomBytes, randomUUID, scryptSync } from 'node:crypto'
import { samplePeople } from './sample/people'

export interface User {
  readonly id: number
  readonly name: string
  password: string
  realName: string
  mobile: string
  department: string
  authority: 'admin' | 'user'
  permissions: readonly string[]
  /** Path of an uploaded picture; without one the server draws the avatar. */
  avatar?: string
  profile: Record<string, string>
}

export interface Upload {
  readonly type: string
  readonly content: ArrayBuffer
}

export interface CompanyOptions {
  /** How many customers `demo` has. */
  readonly customers: number
  readonly now: () => number
}

/** Everything that the sample company knows. It lives in memory and ends with the server. */
export interface Company {
  readonly now: () => number
  readonly name: string
  readonly users: User[]
  readonly uploads: Map<string, Upload>
}

export function createCompany({ now }: CompanyOptions): Company {
  return { now, name: '杭州云栖智能科技有限公司', users: samplePeople(), uploads: new Map() }
}

export const mayDo = ({ authority, permissions }: User, permission: string) =>
  authority === 'admin' || permissions.includes(permission)

export function sealPassword(password: string) {
  const salt = randomBytes(8).toString('hex')
  return `${salt}:${digest(password, salt)}`
}

export function isPassword(password: string, sealed: string) {
  const [salt, expected] = sealed.split(':')
  return digest(password, salt) === expected
}

const digest = (password: string, salt: string) => scryptSync(password, salt, 16, { N: 1024 }).toString('hex')

/** Keeps a picture and gives the path under which the server shows it. */
export async function keepUpload(company: Company, file: File) {
  const path = `/files/upload/${randomUUID()}`
  company.uploads.set(path, { type: file.type, content: await file.arrayBuffer() })
  return path
}
