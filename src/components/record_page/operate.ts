import type { Change } from '../../api/operation'
import { confirm } from '../../common/alerts'
import { showAnswer, tellSuccess } from '../../common/answers'
import type { Context } from '../../framework/component'
import { turnOf } from '../../framework/once'
import type { JsonMap } from '../../model/record'
import { StatusCode } from '../../model/status_code'
import { lateAnswer } from '../../service/request'
import { busyWhile } from '../loading_page/busy_while'

interface Operation<A extends readonly unknown[]> {
  /** What the server is asked to do, and with what: by both together one operation is told from another. */
  readonly change: Change<A>
  /** Its buttons are "确定" and "取消", in this order unless given. */
  readonly question?: { readonly title: string; readonly message: string; readonly buttons?: readonly string[] }
  /** The question stays until the server has agreed, so that a refused user can try again. */
  readonly isPatient?: boolean
  /** What follows once the server has agreed. Whatever is in sight is brought up to date by itself. */
  readonly done?: (answer: StatusCode) => unknown
}

/**
 * Changes something on the server, after a question. The very same change goes out once at a time from each screen or
 * card, any other beside it. A refusal is told, and a success that comes late. Gives whether the server has agreed,
 * nothing when it was not asked.
 */
export async function operate<A extends readonly unknown[]>(
  context: Context,
  { change: [write, ...argument], question, isPatient, done }: Operation<A>,
): Promise<boolean | undefined> {
  let isDone: boolean | undefined

  async function send(): Promise<boolean> {
    await turnOf(context, `${write.path} ${JSON.stringify(argument)}`).run(async () => {
      const writing = write(context, ...argument)
      const late = lateAnswer(context) // Another change may go out before this one ends.
      const answer = await busyWhile(context, writing)
      isDone = answer?.status === 'success'
      if (answer && isDone) done?.(answer)
      else showAnswer(answer)
      if (!answer) void late?.then(endLate)
    })
    return isDone !== false // Whoever asked for the same again hears of it from the first.
  }

  /** Who was told that no answer came sees the change end after all. */
  function endLate(answer: JsonMap | undefined) {
    if (answer?.status !== 'success') return
    tellSuccess(answer)
    done?.(StatusCode.fromJson(answer))
  }

  const content = question && { buttons: ['确定', '取消'], ...question }
  if (!content) await send()
  else if (isPatient) await confirm(context, content, send)
  else if (await confirm(context, content)) await send()
  return isDone
}
