import type { Change } from '../../api/operation'
import type { Context } from '../../framework/component'
import type { Refusal } from '../../model/refusal'
import type { Option } from '../../toolkit/controls/choice'
import { chooseOption } from '../common_select/common_select'
import { fetchToOpen } from '../loading_page/busy_while'
import { operate } from '../record_page/operate'
import type { TickButton } from './ticks'

interface HandingOver<A extends readonly unknown[]> {
  readonly users: (context: Context) => Promise<readonly Option<string>[] | Refusal | undefined>
  readonly title: string
  readonly question: (count: number) => string
  readonly change: (user: number, ids: readonly number[]) => Change<A>
}

/** Gives the ticked rows to a colleague, whom the user chooses. */
export const handOver =
  <A extends readonly unknown[]>({ users, title, question, change }: HandingOver<A>): TickButton =>
  async (context, ids, done) => {
    const colleagues = await fetchToOpen(context, users(context))
    if (!colleagues) return undefined
    const chosen = await chooseOption(context.navigator, '业务员', colleagues)
    const user = chosen === undefined ? 0 : Number(colleagues[chosen].value)
    if (!(user > 0)) return undefined
    return operate(context, {
      question: { title, message: question(ids.length) },
      change: change(user, ids),
      done,
    })
  }
