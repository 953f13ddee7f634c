import { type ActionType, actions, actionType } from '../../framework/action'
import { type Context, reducerOf } from '../../framework/component'
import { initListPage, type ListPageState } from './list_page'

/** A list whose rows can be ticked, to do something with several of them together. */
export interface SelectionState<T> extends ListPageState<T> {
  /** The identifiers of the ticked rows. They stay ticked while others are searched for. */
  readonly selectItems: readonly number[]
}

export const initSelection = <T>(): SelectionState<T> => ({ ...initListPage<T>(), selectItems: [] })

export const SelectionAction = actions('SelectionAction', {
  /** Ticks a row, or takes its tick away. */
  changeSelectItems: actionType<number | undefined>(),
  removeSelectItems: actionType<readonly number[]>(),
})

const without = (selectItems: readonly number[], ids: readonly number[]) =>
  selectItems.filter((id) => !ids.includes(id))

export const reduceSelection = <T>() =>
  reducerOf<SelectionState<T>>((on) => {
    on(SelectionAction.changeSelectItems, ({ selectItems }, id = 0) => {
      if (id <= 0) return { selectItems }
      return { selectItems: selectItems.includes(id) ? without(selectItems, [id]) : [...selectItems, id] }
    })
    on(SelectionAction.removeSelectItems, ({ selectItems }, ids) => ({ selectItems: without(selectItems, ids) }))
  })

interface Identified {
  readonly id?: number
}

/**
 * For after a refusal: somebody else may have taken a ticked row, and the user could not take the tick from a row that
 * the list does not show. Where not even the list can be loaded, nothing was refused and all ticks stay.
 */
export async function removeUnseen<T extends Identified>(context: Context<SelectionState<T>>, refresh: ActionType) {
  const { selectItems, lists, controller } = context.state
  const unseen = selectItems.filter((each) => !lists.some(({ id }) => id === each))
  if (unseen.length === 0) return
  await context.dispatch(refresh())
  if (!controller.failed) void context.dispatch(SelectionAction.removeSelectItems(unseen))
}
