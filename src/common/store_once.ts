import type { StatusCode } from '../model/status_code'

type Answer = Pick<StatusCode, 'status'> | undefined

const sent = new WeakMap<object, { readonly body: unknown; readonly answer: Answer }>()

/**
 * Stores what must not be stored twice. What went out and was not answered may have arrived all the same, so before the
 * `form` sends again, `recover` looks for it: it gives the answer when all is done, false when nothing had arrived, and
 * nothing when nobody can tell.
 */
export async function storeOnce<B>(
  form: object,
  body: B,
  store: () => Promise<Answer>,
  recover: (body: B) => Promise<Answer | false>,
): Promise<Answer> {
  const last = sent.get(form)
  const known = last && (last.answer ?? (await recover(last.body as B)))
  if (last && known !== false) return known
  sent.set(form, { body, answer: undefined })
  const answer = await store()
  if (answer?.status === 'success') sent.set(form, { body, answer })
  else if (answer) sent.delete(form)
  return answer
}
