import type { Context } from '../framework/component'
import type { JsonMap } from '../model/record'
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

/** Shows a refusal in a dialog, which leaves nothing more to tell. */
export function tellRefusal<A extends JsonMap>(context: Context, answer: A | undefined): A | undefined {
  if (!answer || answer.status === 'success') return answer
  showErrorMessage(messageOf(answer), context)
  return undefined
}
