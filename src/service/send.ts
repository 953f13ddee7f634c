import { type JsonMap, mapOf } from '../model/record'
import { encodeForm, type Fields } from './form'

export interface Message {
  /** Fields go as a URL-encoded form. */
  readonly body: Fields | FormData
  readonly token?: string
  /** Sends the `accept` header in the words that the server knows. */
  readonly accept?: boolean
  /** How long to wait for the whole answer, in milliseconds. */
  readonly patience?: number
}

export const uploadPatience = 60_000

/** Posts a form and reads the answer. Fails without a network or when the answer is late. */
export async function send(address: string, { body, token, accept, patience = 15_000 }: Message) {
  const headers = new Headers()
  if (token) headers.set('authorization', token)
  if (accept) headers.set('accept', 'accept: application/json')
  if (!(body instanceof FormData)) headers.set('content-type', 'application/x-www-form-urlencoded; charset=utf-8')

  const answer = await fetch(address, {
    method: 'POST',
    headers,
    body: body instanceof FormData ? body : encodeForm(body),
    signal: AbortSignal.timeout(patience),
  })
  return { status: answer.status, text: await answer.text() }
}

/** For requests outside a sign-in: reads the object that came back, or gives nothing after any kind of failure. */
export async function ask<T>(address: string, message: Message, read: (answer: JsonMap) => T): Promise<T | undefined> {
  try {
    const { status, text } = await send(address, message)
    return status === 200 ? read(mapOf(JSON.parse(text))) : undefined
  } catch {
    return undefined
  }
}
