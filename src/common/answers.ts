import { type JsonMap, shown } from '../model/record'
import { showToastMessage } from './toast'

/** Tells the user what the server said to a write. Where nothing came back, the user has heard of it already. */
export function showAnswer(answer: JsonMap | undefined): void {
  if (!answer) return
  const message = shown(answer.message)
  if (message) showToastMessage(message)
  else if (answer.status !== 'success') showToastMessage('请重试！')
}
