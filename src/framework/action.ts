/** A kind of action; calling it makes an action, handlers match it by identity. */
export interface ActionType<P = void> {
  (...payload: undefined extends P ? [payload?: P] : [P] extends [void] ? [] : [payload: P]): AnyAction
  readonly label: string
  readonly payload?: P
}

export interface AnyAction {
  readonly type: AnyActionType
  readonly payload: unknown
}

/** Any kind of action, whatever it carries: good for comparing and for logs. */
export interface AnyActionType {
  readonly label: string
}

export function actionType<P = void>(): ActionType<P> {
  const type = Object.assign((payload?: unknown): AnyAction => ({ type, payload }), { label: '' })
  return type as unknown as ActionType<P>
}

/** Names the action types of one screen, so that logs can tell them. */
export function actions<T extends Record<string, AnyActionType>>(name: string, types: T): T {
  for (const [key, type] of Object.entries(types)) Object.assign(type, { label: `${name}.${key}` })
  return types
}

/** What happens to a page or component. Effects may answer these like any other action. */
export const Lifecycle = actions('Lifecycle', {
  /** It has been created; comes before everything else. */
  init: actionType(),
  /** Once for each mounting: when a page opens, when a slot or tab is shown again. */
  changedDependencies: actionType(),
  /** The screen that covered the page has closed, or something that the page shows may have changed. */
  uncovered: actionType(),
  dispose: actionType(),
})
