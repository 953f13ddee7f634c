import { MdCheckCircle } from 'react-icons/md'
import { showAnswer } from '../../common/answers'
import type { Permission } from '../../common/permission'
import { showToastMessage } from '../../common/toast'
import { actions, actionType } from '../../framework/action'
import { type Context, effectOf, reducerOf } from '../../framework/component'
import { turnOf } from '../../framework/once'
import { idOf, listQuery } from '../../model/paged'
import type { StatusCode } from '../../model/status_code'
import { lateAnswer } from '../../service/request'
import { busyWhile } from '../loading_page/busy_while'
import type { CardProps } from './list_part'
import type { ListRequest, ListState } from './paging'
import styles from './ticks.module.css'

/** Rows that can be ticked, to do something with several of them together. */
export interface Ticks {
  readonly permission: Permission
  /** Said when nothing is ticked. */
  readonly hint: string
  /** What can be done, by the text of its button. */
  readonly buttons: Readonly<Record<string, TickButton>>
  /** The button that does the same when it is tapped again, and need not know whether the first tap has arrived. */
  readonly repeatable?: string
}

/** Calls `done` when the server has agreed, however late. Gives false when it was refused, or no answer came. */
export type TickButton = (
  context: Context,
  ids: readonly number[],
  done: (answer: StatusCode) => void,
) => Promise<boolean | undefined>

export const TickAction = actions('TickAction', {
  /** Ticks a row, or takes its tick away. */
  change: actionType<unknown>(),
  /** Leaves only these ticks. */
  keep: actionType<readonly unknown[]>(),
  /** A tap on the button with this text. */
  act: actionType<string>(),
})

export const reduceTicks = reducerOf<Pick<ListState<unknown>, 'ticked'>>((on, put) => {
  on(TickAction.change, ({ ticked }, row) => {
    const others = ticked.filter((each) => idOf(each) !== idOf(row))
    return { ticked: others.length < ticked.length ? others : [...ticked, row] }
  })
  on(TickAction.keep, put('ticked'))
})

/** What was done to rows without an answer, and when it can no longer arrive. */
interface Doubt {
  readonly text: string
  readonly ids: readonly number[]
  readonly end: Promise<unknown>
}

const doubtsOfPages = new WeakMap<Context, Set<Doubt>>()

function doubtsOf(context: Context): Set<Doubt> {
  const doubts = doubtsOfPages.get(context) ?? new Set()
  doubtsOfPages.set(context, doubts)
  return doubts
}

export const tickEffects = <T,>({ hint, buttons, repeatable }: Ticks, request: ListRequest<T>) =>
  effectOf<ListState<T>>((on) =>
    on(TickAction.act, async (context, text) => {
      if (context.state.ticked.length === 0) return showToastMessage(hint)
      const turn = turnOf(context, TickAction.act)
      const doubts = doubtsOf(context)
      // What was done to these rows may still arrive, and would undo the next.
      const ends = () =>
        [...doubts]
          .filter((doubt) => text !== repeatable || text !== doubt.text)
          .filter(({ ids }) => context.state.ticked.some((row) => ids.includes(idOf(row))))
          .map(({ end }) => end)
      if (turn.isBusy || ends().length > 0) {
        const last = turn.run(() => {}).then(() => Promise.all(ends()))
        await busyWhile(context, last)
      }
      const ids = context.state.ticked.map(idOf)
      if (ids.length === 0) return // It has arrived, and the user has heard.
      await turn.run(async () => {
        const isDone = await buttons[text](context, ids, (answer) => {
          showAnswer(answer)
          void context.dispatch(TickAction.keep(context.state.ticked.filter((row) => !ids.includes(idOf(row)))))
        })
        if (isDone !== false) return
        const dropped = dropTaken(context, request)
        const end = lateAnswer(context)
        if (!end) return dropped // On what may be a dead line nobody waits for that.
        const doubt = { text, ids, end }
        doubts.add(doubt)
        void end.then(() => doubts.delete(doubt))
      })
    }),
  )

/**
 * For after a refusal: somebody else may have taken a ticked row, and nobody can take the tick from a row that the list
 * does not show. So each is looked for by its name, and those that are still there stay ticked.
 */
async function dropTaken<T>(context: Context<ListState<T>>, request: ListRequest<T>) {
  async function ifTaken(row: T) {
    const { name = '' } = row as { readonly name?: string }
    const { lists, pagination } = await request(context, { ...listQuery(), pageSize: '100', name })
    const isWhole = lists && pagination && pagination.total <= pagination.pageSize
    return isWhole && !lists.some((each) => idOf(each) === idOf(row)) ? [row] : []
  }
  const taken = (await Promise.all(context.state.ticked.map(ifTaken))).flat()
  void context.dispatch(TickAction.keep(context.state.ticked.filter((row) => !taken.includes(row))))
}

/** The mark on a card. One without an identifier can't be ticked. */
export function TickMark({
  item,
  isTicked,
  context,
}: Pick<CardProps<{ name?: string }>, 'item' | 'isTicked' | 'context'>) {
  const id = idOf(item)
  return (
    <button
      type="button"
      className={styles.mark}
      aria-label={`选择${item.name ?? ''}`}
      aria-pressed={isTicked}
      onClick={() => id > 0 && context.dispatch(TickAction.change(item))}
    >
      <MdCheckCircle size={24} />
    </button>
  )
}
