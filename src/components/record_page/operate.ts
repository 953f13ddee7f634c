import { confirm } from '../../common/alerts'
import { showAnswer } from '../../common/answers'
import { surface } from '../../common/surface'
import type { Context } from '../../framework/component'
import { Once } from '../../framework/once'
import type { JsonMap } from '../../model/record'
import { busyWhile } from '../loading_page/busy_while'

interface Operation<A> {
  readonly question?: { readonly title: string; readonly message: string }
  /** The question stays until the server has agreed, so that a refused user can try again. */
  readonly isPatient?: boolean
  readonly send: () => Promise<A>
  /** What follows once the server has agreed. */
  readonly done: (answer: A) => unknown
}

const changes = new Once()

/** Changes a record on the server, after a question and once at a time for each screen. A refusal is told. */
export async function operate<A extends JsonMap | undefined>(context: Context, operation: Operation<A>): Promise<void> {
  const { question, isPatient, send, done } = operation

  async function change(): Promise<boolean> {
    let isDone = false
    await changes.run(async () => {
      const answer = await busyWhile(context, send())
      isDone = answer?.status === 'success'
      if (isDone) done(answer)
      else showAnswer(answer)
    }, context)
    return isDone
  }

  const content = { ...question, message: question?.message ?? '', buttons: ['确定', '取消'] }
  if (isPatient) await surface.dialog(context, { ...content, mayClose: async (button) => button > 0 || change() })
  else if (!question || (await confirm(context, content))) await change()
}
