import type { Context } from '../framework/component'
import { isMap, type JsonMap } from '../model/record'
import { messageOf } from '../model/status_code'
import { showErrorMessage } from './alerts'
import { showToastMessage } from './toast'

/** Tells the user what the server said to a write. Where nothing came back, the user has heard of it already. */
export function showAnswer(answer: JsonMap | undefined): void {
  if (!answer) return
  const message = messageOf(answer)
  if (message) showToastMessage(message)
  else if (answer.status !== 'success') showToastMessage('请重试！')
}

export const tellSuccess = (answer: JsonMap) => showToastMessage(messageOf(answer) || '提交成功')

/** Shows a refusal in a dialog, which leaves nothing more to tell. */
export function tellRefusal<A extends JsonMap | string>(context: Context, answer: A | undefined): A | undefined {
  if (!isMap(answer) || answer.status === 'success') return answer
  showErrorMessage(messageOf(answer), context)
  return undefined
}

/** The answer of a save that went well, else what failed, and why if the server says so. */
export function failure<A extends JsonMap>(what: string, answer: A | string | undefined): A | string {
  if (typeof answer === 'string' || answer?.status === 'success') return answer
  const reason = answer && messageOf(answer)
  return reason ? `${what}：${reason}` : what
}
