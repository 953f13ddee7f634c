import { receive } from '../../api/customer'
import { operate } from '../../components/record_page/operate'
import type { Context } from '../../framework/component'
import type { Customer } from '../../model/customer'
import type { StatusCode } from '../../model/status_code'

/** Claims customers from the pool, if the user agrees to `message`. */
export const claim = (
  context: Context,
  message: string,
  ids: Customer['id'] | readonly Customer['id'][],
  done: (answer: StatusCode) => void,
) =>
  operate(context, {
    question: { title: '领取客户', message, buttons: ['取消', '确定'] },
    change: [receive, { ids }],
    done,
  })
