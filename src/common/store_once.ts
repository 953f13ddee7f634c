import type { PagedAnswer } from '../model/paged'
import type { StatusCode } from '../model/status_code'

type Answer = Pick<StatusCode, 'status'> | undefined

const sent = new WeakMap<object, { readonly body: unknown; readonly answer: Answer }>()

interface Ways<B> {
  readonly store: () => Promise<Answer>
  /**
   * Looks for what was sent, which may have been changed in the form since then: gives the answer when it has arrived,
   * false when not, nothing when nobody tells.
   */
  readonly recover: (sent: B, isChanged: boolean) => Promise<Answer | false>
}

/**
 * Stores what must not be stored twice. What went out and was not answered may have arrived all the same, so before the
 * `form` sends again, it is looked for.
 */
export async function storeOnce<B>(form: object, body: B, { store, recover }: Ways<B>): Promise<Answer> {
  const last = sent.get(form)
  const isChanged = JSON.stringify(last?.body) !== JSON.stringify(body)
  const known = last && (last.answer ?? (await recover(last.body as B, isChanged)))
  if (last && known !== false) return known
  sent.set(form, { body, answer: undefined })
  const answer = await store()
  if (answer?.status === 'success') sent.set(form, { body, answer })
  else if (answer) sent.delete(form)
  return answer
}

/** Recovers by a list in which what was sent would stand. `name` says what it is: once stored, it has its own form. */
export function findSent<T>(name: string, { lists }: PagedAnswer<T>, isChanged: boolean, isSent: (row: T) => boolean) {
  if (!lists) return { status: 'error' }
  if (!lists.some(isSent)) return false
  return isChanged ? { status: 'error', message: `${name}已保存，请在${name}详情中修改` } : { status: 'success' }
}
