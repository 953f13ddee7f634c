import type { Context } from '../framework/component'
import type { StatusCode } from '../model/status_code'
import type { Fields } from '../service/form'
import { clientPost, type PostOptions, post, type Result } from '../service/request'
import { statusRecord } from './result'

/** A path that ends in a slash awaits an identifier, every other one a form. */
type Argument<P extends string> = P extends `${string}/` ? [id: number | string] : [fields: Fields]
interface Operation<P extends string, T> {
  (context: Context, ...argument: Argument<P>): Promise<T>
  readonly path: string
}
type Write<P extends string> = Operation<P, StatusCode | undefined>
/** An operation that changes something, and what it gets. */
export type Change<A extends readonly unknown[]> = readonly [
  write: { (context: Context, ...argument: A): Promise<StatusCode | undefined>; readonly path: string },
  ...argument: A,
]
type Options = Pick<PostOptions, 'showError'>
type Send<T> = (context: Context, path: string, result: Result<T>, options: PostOptions) => Promise<T>

/** An operation that changes nothing; when it fails, its screen shows it. */
/*#__NO_SIDE_EFFECTS__*/
export function read<P extends string, T>(path: P, result: Result<T>): Operation<P, T> {
  return operation(path, result, post)
}

/** A read that needs nothing but the caller's sign-in. */
/*#__NO_SIDE_EFFECTS__*/
export function plainRead<T>(path: string, result: Result<T>): (context: Context) => Promise<T> {
  return (context) => post(context, path, result)
}

/** An operation that changes something; when it fails, the user hears of it. */
/*#__NO_SIDE_EFFECTS__*/
export function write<P extends string>(path: P, options?: Options): Write<P> {
  return operation(path, statusRecord, post, { ...options, isWrite: true })
}

/** A write whose lists and maps the server wants as fields of their own. */
/*#__NO_SIDE_EFFECTS__*/
export function clientWrite<P extends string>(path: P, options?: Options): Write<P> {
  return operation(path, statusRecord, clientPost, options)
}

function operation<P extends string, T>(path: P, result: Result<T>, send: Send<T>, options?: object): Operation<P, T> {
  const operate = (context: Context, ...[argument]: Argument<P>) =>
    path.endsWith('/')
      ? send(context, path + encodeURIComponent(String(argument)), result, { ...options })
      : send(context, path, result, { ...options, fields: argument as Fields })
  return Object.assign(operate, { path })
}
