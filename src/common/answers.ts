import type { JsonMap } from '../model/record'
import { showToastMessage } from './toast'

/**
 * Tells the user what the server said to a write. Where nothing came back, which is an empty map for some operations,
 * the user has heard of it already.
 */
export function showAnswer(answer: JsonMap | undefined): void {
  if (!answer || Object.keys(answer).length === 0) return
  const { status, message } = answer
  if (message) showToastMessage(String(message))
  else if (status !== 'success') showToastMessage('请重试！')
}
