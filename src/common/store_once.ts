import type { StatusCode } from '../model/status_code'

type Answer = Pick<StatusCode, 'status'> | undefined

const sent = new WeakMap<object, { readonly body: unknown; readonly answer: Answer }>()

interface Ways<B> {
  readonly store: () => Promise<Answer>
  /** Looks for what was sent: gives the answer when all is done, false when nothing arrived, nothing when nobody tells. */
  readonly recover: (sent: B) => Promise<Answer | false>
}

/**
 * Stores what must not be stored twice. What went out and was not answered may have arrived all the same, so before the
 * `form` sends again, it is looked for.
 */
export async function storeOnce<B>(form: object, body: B, { store, recover }: Ways<B>): Promise<Answer> {
  const last = sent.get(form)
  const known = last && (last.answer ?? (await recover(last.body as B)))
  if (last && known !== false) return known
  sent.set(form, { body, answer: undefined })
  const answer = await store()
  if (answer?.status === 'success') sent.set(form, { body, answer })
  else if (answer) sent.delete(form)
  return answer
}
