import { showErrorMessage } from '../common/alerts'
import { getToken } from '../common/preferences'
import { changes } from '../common/reading'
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
  /** It changes something on the server. */
  readonly isWrite?: boolean
}

/** Sends every value as text. A read that fails is left to its screen, a write tells the user. */
export function post<T>(
  context: Context,
  path: string,
  result: Result<T>,
  { fields = {}, showError, isWrite }: PostOptions = {},
): Promise<T> {
  const texts = Object.entries(withoutNothing(fields)).map(([name, value]) => [name, textOf(value)])
  return request(context, path, result, {
    body: { ...Object.fromEntries(texts), ...signature() },
    showError,
    isWrite,
    takesAnyValue: true,
    onFailure: () => isWrite && showToastMessage('请重试！'),
  })
}

/** Changes something, too, and sends lists and maps as fields of their own. */
export function clientPost<T>(
  context: Context,
  path: string,
  result: Result<T>,
  { fields = {}, showError }: Omit<PostOptions, 'isWrite'> = {},
): Promise<T> {
  return request(context, path, result, {
    body: { ...withoutNothing(fields), ...signature() },
    accept: true,
    showError,
    isWrite: true,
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

interface Request extends Message, Pick<PostOptions, 'showError' | 'isWrite'> {
  /** Whether an answer may be a bare text or number. */
  readonly takesAnyValue?: boolean
  onFailure(): void
}

/**
 * The one place where requests fail: whatever went wrong, the operation gives its result for nothing. Only for a page
 * whose sign-in has ended it gives nothing at all: whoever waits there neither goes on in the name of the next user nor
 * tells him anything.
 */
export async function request<T>(context: Context, path: string, result: Result<T>, options: Request): Promise<T> {
  const { isWrite, showError, takesAnyValue, onFailure } = options
  const token = getToken()
  const isOver = () => context.isPast || token !== getToken()
  if (isOver()) return never()
  const patience = isWrite ? limitOfWrites : options.patience
  const answering = send(settings.apiBase + path, { ...options, token, patience }).then((answer) =>
    readAnswer(answer, takesAnyValue),
  )
  try {
    const answer = await (isWrite ? inTime(context, answering) : answering)
    if (isOver()) return never()
    const envelope = StatusCode.fromJson(answer)
    if (envelope.code === 401) {
      expire(token)
      return never()
    }
    if (showError && envelope.status === 'error') {
      showErrorMessage(envelope.message, context)
      return result()
    }
    return result(answer)
  } catch (error) {
    if (isOver()) return never()
    if (import.meta.env?.DEV) console.warn(`${path} failed: ${error}`)
    onFailure()
    return result()
  }
}

const never = () => new Promise<never>(() => {})

/** Holds what comes from elsewhere, such as the phone's position, to the same rule. */
export async function inSignIn<T>(context: Context, work: Promise<T>): Promise<T> {
  const result = await work
  return context.isPast ? never() : result
}

function readAnswer({ status, text }: Awaited<ReturnType<typeof send>>, takesAnyValue = false): JsonMap {
  if (status === 401) return { code: 401 }
  if (status !== 200) throw new Error(`The server answered ${status}`)
  const value: unknown = JSON.parse(text)
  if (isMap(value)) return value
  if (takesAnyValue || Array.isArray(value)) return { data: value }
  throw new TypeError('The answer is neither an object nor a list')
}

/**
 * The user hears after 15 s that no answer has come to a change, which goes on for 45 more: it may still arrive. Who has
 * left the screen has nothing to try again there, and hears only how it ended.
 */
const patienceOfUsers = 15_000
const limitOfWrites = 60_000

/** Changes on their way, and forms at work on one: those may look something up before they send. */
export const changesUnderWay = new Set<{ readonly context?: Context }>()

/** Whether a new start of the app would cut one off. What a form has not sent by the end of its sign-in, it never sends. */
export const isChanging = () => [...changesUnderWay].some(({ context }) => !context?.isPast)

const unanswered = new WeakMap<object, Promise<JsonMap | undefined>>()

/**
 * Where a screen's last change had no answer, or none that can be read: ends when the change can no longer arrive, with the
 * answer if that came after all. Nothing where the server has answered.
 */
export const lateAnswer = (context: Context): Promise<JsonMap | undefined> | undefined => unanswered.get(context)

async function inTime(context: Context, answering: Promise<JsonMap>): Promise<JsonMap> {
  const change = {}
  changesUnderWay.add(change)
  const late = answering
    .catch(() => undefined)
    .finally(() => {
      changesUnderWay.delete(change)
      // It may have arrived though its answer got lost, and a refusal says that the phone is behind.
      changes.add()
    })
  unanswered.set(context, inSignIn(context, late))
  let timer: ReturnType<typeof setTimeout> | undefined
  const tooLate = new Promise<never>((_, fail) => {
    timer = setTimeout(() => context.isOpen && fail(new Error('No answer in time')), patienceOfUsers)
  })
  try {
    const answer = await Promise.race([late, tooLate])
    if (!answer) return await answering
    unanswered.delete(context)
    return answer
  } finally {
    clearTimeout(timer)
  }
}

function expire(token: string | undefined): void {
  if (!token && isSignInOver()) return // The login screen is there already.
  endSignIn()
  showToastMessage('登录已过期，请重新登录')
}
