import type { Fields } from './form'
import type { User } from './records'
import type { Company } from './store'

/** What an operation gets to know of a request. */
export interface Visit {
  readonly company: Company
  readonly fields: Fields
  /** The last part of a path such as `v1/contract/detail/17`. */
  readonly id: string
  readonly file?: File
  /** Makes the full address of a page or picture of this server. */
  link(path: string): string
  /** Gives the user a new token. */
  signIn(user: User): Record<string, string>
}

export interface Call extends Visit {
  readonly user: User
  signOut(): void
}

type Answer = Record<string, unknown> | unknown[]
export type Operations<V = Call> = Readonly<Record<string, (visit: V) => Answer | Promise<Answer>>>

export const success = (message = '操作成功') => ({ status: 'success', message })
