import { MdCheckCircle } from 'react-icons/md'
import type { Permission } from '../../common/permission'
import { showToastMessage } from '../../common/toast'
import { type ActionType, type AnyAction, actions, actionType } from '../../framework/action'
import { type Context, effectOf, reducerOf } from '../../framework/component'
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

export interface TickState {
  /** The identifiers of the ticked rows. They stay ticked while others are searched for. */
  readonly ticked: readonly number[]
}

export const TickAction = actions('TickAction', {
  /** Ticks a row, or takes its tick away. */
  change: actionType<number>(),
  remove: actionType<readonly number[]>(),
  /** A tap on the button with this text. */
  act: actionType<string>(),
})

const without = (ticked: readonly number[], ids: readonly number[]) => ticked.filter((id) => !ids.includes(id))

export const reduceTicks = reducerOf<TickState>((on) => {
  on(TickAction.change, ({ ticked }, id) => ({
    ticked: ticked.includes(id) ? without(ticked, [id]) : [...ticked, id],
  }))
  on(TickAction.remove, ({ ticked }, ids) => ({ ticked: without(ticked, ids) }))
}) as <S extends TickState>(state: S, action: AnyAction) => S

/** What a card gets of a list whose rows can be ticked. */
export interface Ticked {
  readonly isTicked: boolean
}

type TickedList = TickState & ListState<{ readonly id?: number }>

export const tickEffects = ({ hint, buttons }: Ticks, refresh: ActionType) =>
  effectOf<TickedList>((on) =>
    on(TickAction.act, async (context, text) => {
      const { ticked } = context.state
      if (ticked.length === 0) return showToastMessage(hint)
      const isDone = await buttons[text](context, ticked)
      if (isDone) {
        void context.dispatch(TickAction.remove(ticked))
        void context.dispatch(refresh())
      } else if (isDone === false) await removeUnseen(context, refresh)
    }),
  )

/**
 * For after a refusal: somebody else may have taken a ticked row, and the user could not take the tick from a row that
 * the list does not show. Where not even the list can be loaded, nothing was refused and all ticks stay.
 */
async function removeUnseen(context: Context<TickedList>, refresh: ActionType) {
  const { ticked, lists, controller } = context.state
  const unseen = ticked.filter((each) => !lists.some(({ id }) => id === each))
  if (unseen.length === 0) return
  await context.dispatch(refresh())
  if (!controller.failed) void context.dispatch(TickAction.remove(unseen))
}

interface Props extends Ticked {
  readonly item: { readonly id?: number; readonly name?: string }
  readonly context: Context
}

/** The mark on a card. One without an identifier can't be ticked. */
export const TickMark = ({ item: { id = 0, name }, isTicked, context }: Props) => (
  <button
    type="button"
    className={styles.mark}
    aria-label={`选择${name}`}
    aria-pressed={isTicked}
    onClick={() => id > 0 && context.dispatch(TickAction.change(id))}
  >
    <MdCheckCircle size={24} />
  </button>
)
