import { showErrorMessage } from '../common/alerts'
import { getToken } from '../common/preferences'
import { settings } from '../common/settings'
import { endSignIn, isSignInOver } from '../common/sign_in'
import { showToastMessage } from '../common/toast'
import type { Context } from '../framework/component'
import { isMap, type JsonMap } from '../model/record'
import { StatusCode } from '../model/status_code'
import { type Fields, textOf, withoutNothing } from './form'
import { type Message, send, uploadPatience } from './send'
import { signature } from './signature'

/** Makes the result of an operation from its answer, or from nothing when none came. */
export type Result<T> = (answer?: JsonMap) => T

export interface PostOptions {
  readonly fields?: Fields
  /** Shows the message of an answer that refuses, and gives nothing. */
  readonly showError?: boolean
}

/** Sends every value as text. A read that fails is left to its screen, a write tells the user. */
export function post<T>(
  context: Context,
  path: string,
  result: Result<T>,
  { fields = {}, showError, isWrite }: PostOptions & { readonly isWrite?: boolean } = {},
): Promise<T> {
  const texts = Object.entries(withoutNothing(fields)).map(([name, value]) => [name, textOf(value)])
  return request(context, path, result, {
    body: { ...Object.fromEntries(texts), ...signature() },
    showError,
    takesAnyValue: true,
    onFailure: () => isWrite && showToastMessage('请重试！'),
  })
}

/** Sends lists and maps as fields of their own. */
export function clientPost<T>(
  context: Context,
  path: string,
  result: Result<T>,
  { fields = {}, showError }: PostOptions = {},
): Promise<T> {
  return request(context, path, result, {
    body: { ...withoutNothing(fields), ...signature() },
    accept: true,
    showError,
    onFailure: () => showErrorMessage('', context),
  })
}

/** Sends one picture. */
export function upload<T>(
  context: Context,
  path: string,
  result: Result<T>,
  { image, imageName }: { readonly image: Blob; readonly imageName: string },
): Promise<T> {
  const body = new FormData()
  body.append('image', image, imageName)
  for (const [name, value] of Object.entries(signature())) body.append(name, value)
  return request(context, path, result, {
    body,
    accept: true,
    patience: uploadPatience,
    onFailure: () => showErrorMessage('', context),
  })
}

interface Request extends Message {
  readonly showError?: boolean
  /** Whether an answer may be a bare text or number. */
  readonly takesAnyValue?: boolean
  onFailure(): void
}

/** The one place where requests fail: whatever went wrong, the operation gives its result for nothing. */
export async function request<T>(context: Context, path: string, result: Result<T>, options: Request): Promise<T> {
  const token = getToken()
  try {
    const { status, text } = await send(settings.apiBase + path, { ...options, token })
    if (token !== getToken()) return result() // What it says is no affair of the next user.
    if (status !== 200 && status !== 401) throw new Error(`The server answered ${status}`)
    const answer = status === 401 ? { code: 401 } : answerOf(JSON.parse(text), options.takesAnyValue)
    const envelope = StatusCode.fromJson(answer)
    if (envelope.code === 401) {
      expire(token)
      return result()
    }
    if (options.showError && envelope.status === 'error') {
      showErrorMessage(envelope.message, context)
      return result()
    }
    return result(answer)
  } catch (error) {
    if (import.meta.env?.DEV) console.warn(`${path} failed: ${error}`)
    if (token === getToken()) options.onFailure()
    return result()
  }
}

function answerOf(value: unknown, takesAnyValue = false): JsonMap {
  if (isMap(value)) return value
  if (takesAnyValue || Array.isArray(value)) return { data: value }
  throw new TypeError('The answer is neither an object nor a list')
}

function expire(token: string | undefined): void {
  if (!token && isSignInOver()) return // The login screen is there already.
  endSignIn()
  // After whatever the caller has to say about its failed request.
  setTimeout(() => showToastMessage('登录已过期，请重新登录'))
}
