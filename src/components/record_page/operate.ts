import { confirm } from '../../common/alerts'
import { showAnswer } from '../../common/answers'
import { surface } from '../../common/surface'
import { actionType } from '../../framework/action'
import type { Context } from '../../framework/component'
import { turnOf } from '../../framework/once'
import type { JsonMap } from '../../model/record'
import { busyWhile } from '../loading_page/busy_while'

interface Operation<A> {
  /** Its buttons are "确定" and "取消", in this order unless given. */
  readonly question?: { readonly title: string; readonly message: string; readonly buttons?: readonly string[] }
  /** The question stays until the server has agreed, so that a refused user can try again. */
  readonly isPatient?: boolean
  readonly send: () => Promise<A>
  /** What follows once the server has agreed. Whatever is in sight is brought up to date by itself. */
  readonly done?: (answer: A) => unknown
}

const operation = actionType()

/**
 * Changes something on the server, after a question and once at a time for each screen or card. A refusal is told. Gives
 * whether the server has agreed, nothing when it was not asked.
 */
export async function operate<A extends JsonMap | undefined>(
  context: Context,
  { question, isPatient, send, done }: Operation<A>,
): Promise<boolean | undefined> {
  let isDone: boolean | undefined

  async function change(): Promise<boolean> {
    await turnOf(context, operation).run(async () => {
      const answer = await busyWhile(context, send())
      isDone = answer?.status === 'success'
      if (isDone) done?.(answer)
      else showAnswer(answer)
    })
    return isDone === true
  }

  const content = { message: '', buttons: ['确定', '取消'], ...question }
  if (isPatient) await surface.dialog(context, { ...content, mayClose: async (button) => button > 0 || change() })
  else if (!question || (await confirm(context, content))) await change()
  return isDone
}
