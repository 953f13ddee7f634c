import { MdCheckCircle } from 'react-icons/md'
import type { Permission } from '../../common/permission'
import { showToastMessage } from '../../common/toast'
import { type ActionType, actions, actionType } from '../../framework/action'
import { type Context, effectOf, reducerOf } from '../../framework/component'
import { idOf } from '../../model/paged'
import type { CardProps } from './list_part'
import type { ListState } from './paging'
import styles from './ticks.module.css'

/** Rows that can be ticked, to do something with several of them together. */
export interface Ticks {
  readonly permission: Permission
  /** Said when nothing is ticked. */
  readonly hint: string
  /** What can be done, by the text of its button. Gives true when it is done, false when it was refused. */
  readonly buttons: Readonly<Record<string, (context: Context, ids: readonly number[]) => Promise<boolean | undefined>>>
}

export const TickAction = actions('TickAction', {
  /** Ticks a row, or takes its tick away. */
  change: actionType<number>(),
  /** Leaves only these ticks. */
  keep: actionType<readonly number[]>(),
  /** A tap on the button with this text. */
  act: actionType<string>(),
})

export const reduceTicks = reducerOf<Pick<ListState<unknown>, 'ticked'>>((on, put) => {
  on(TickAction.change, ({ ticked }, id) => ({
    ticked: ticked.includes(id) ? ticked.filter((each) => each !== id) : [...ticked, id],
  }))
  on(TickAction.keep, put('ticked'))
})

export const tickEffects = ({ hint, buttons }: Ticks, refresh: ActionType) =>
  effectOf<ListState<unknown>>((on) =>
    on(TickAction.act, async (context, text) => {
      const { ticked } = context.state
      if (ticked.length === 0) return showToastMessage(hint)
      const isDone = await buttons[text](context, ticked)
      if (isDone) void context.dispatch(TickAction.keep([]))
      else if (isDone === false) await removeUnseen(context, refresh)
    }),
  )

/**
 * For after a refusal: somebody else may have taken a ticked row, and the user could not take the tick from a row that
 * the list does not show. Where not even the list can be loaded, nothing was refused and all ticks stay.
 */
async function removeUnseen(context: Context<ListState<unknown>>, refresh: ActionType) {
  const { ticked, lists, controller } = context.state
  const unseen = ticked.filter((id) => !lists.some((item) => idOf(item) === id))
  if (unseen.length === 0) return
  await context.dispatch(refresh())
  if (controller.failed.size > 0) return
  void context.dispatch(TickAction.keep(context.state.ticked.filter((id) => !unseen.includes(id))))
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
      onClick={() => id > 0 && context.dispatch(TickAction.change(id))}
    >
      <MdCheckCircle size={24} />
    </button>
  )
}
