import { receive } from '../../api/customer'
import { confirm } from '../../common/alerts'
import { showAnswer } from '../../common/answers'
import type { Context } from '../../framework/component'
import type { Customer } from '../../model/customer'
import { busyWhile } from '../loading_page/busy_while'

/** Claims customers from the pool. True when they are the user's now, nothing when the user did not agree to `message`. */
export async function claim(
  context: Context,
  message: string,
  ids: Customer['id'] | readonly Customer['id'][],
): Promise<boolean | undefined> {
  if (!(await confirm(context, { title: '领取客户', message, buttons: ['取消', '确定'] }))) return undefined
  const answer = await busyWhile(context, receive(context, { ids }))
  showAnswer(answer)
  return answer?.status === 'success'
}
