import type { ComponentType } from 'react'
import type { ActionType, AnyAction, AnyActionType } from './action'
import type { Arguments, Navigator } from './navigator'
import { turnOf } from './once'

/** What an effect or a view may do in the name of its component. */
export interface Context<out S = unknown> {
  /** The newest state: read it again after an `await`. */
  readonly state: S
  readonly isOpen: boolean
  /** It is open, and no other page covers it. */
  readonly isShown: boolean
  /** Everything has started anew since it opened: it belongs to the last user. */
  readonly isPast: boolean
  readonly navigator: Navigator
  /** Ends when the effects that the action started have ended. */
  dispatch(action: AnyAction): Promise<void>
  /** Reaches the effects of every open page, covered ones too. */
  broadcast(action: AnyAction): void
}

export interface ViewProps<S> {
  readonly state: S
  readonly dispatch: Context['dispatch']
  readonly context: Context<S>
}

/** A part of a screen: a state's view with the effects and changes that belong to it. */
export interface Component<S> {
  readonly buildView: ComponentType<ViewProps<S>>
  readonly buildEffect?: Effects<S>
  readonly buildReducer?: Reducer<S>
  readonly slots?: Readonly<Record<string, Slot<S>>>
}

export interface Page<S> extends Component<S> {
  initState(args: Arguments): S
}

/** Any page, whatever its state. */
export type AnyPage = Pick<Page<unknown>, 'initState'>

/** The initial state says what the state is; all other parts must fit it. */
export const page = <S>(parts: Pick<Page<S>, 'initState'> & NoInfer<Omit<Page<S>, 'initState'>>): Page<S> => parts
export const component = <S>(parts: Component<S>): Component<S> => parts

export type Reducer<S> = (state: S, action: AnyAction) => S

// A change may hold only fields of the state, each of its own type.
type Change<S, R> = { readonly [K in keyof R]: K extends keyof S ? S[K] : never }
type OnReduce<S> = <P, R>(type: ActionType<P>, change: (state: S, payload: NoInfer<P>) => R & Change<S, R>) => void
type Put<S> = <K extends keyof S>(field: K) => (state: S, value: S[K]) => Pick<S, K>

/** Serves every state that has at least the fields of `S`. */
type WideReducer<S> = (<W extends S>(state: W, action: AnyAction) => W) & Reducer<S>

/** A table from action type to the fields that change; `put` stores the payload in one field. */
export function reducerOf<S>(fill: (on: OnReduce<S>, put: Put<S>) => void): WideReducer<S> {
  const changes = new Map<AnyActionType, (state: S, payload: never) => object>()
  fill(
    (type, change) => changes.set(type, change),
    (field) => (_, value) => ({ [field]: value }) as never,
  )
  return <W extends S>(state: W, action: AnyAction) => {
    const change = changes.get(action.type)
    return change ? { ...state, ...change(state, action.payload as never) } : state
  }
}

type Handle<S, P> = (context: Context<S>, payload: P) => unknown
export type Effects<S> = ReadonlyMap<AnyActionType, Handle<S, never>>
type OnEffect<S> = <P>(type: ActionType<P>, handle: Handle<S, NoInfer<P>>) => void

/**
 * A table from action type to what is done about it. What is told by `once` is done once at a time: a second tap waits
 * for the first. Views ask `useBusy`.
 */
export function effectOf<S>(fill: (on: OnEffect<S>, once: OnEffect<S>) => void): Effects<S> {
  const handles = new Map<AnyActionType, Handle<S, never>>()
  const on: OnEffect<S> = (type, handle) => handles.set(type, handle)
  fill(on, (type, handle) => on(type, (context, payload) => turnOf(context, type).run(() => handle(context, payload))))
  return handles
}

/** Several tables as one. What more than one of them answers is done by each. */
export function joinEffects<S>(...tables: readonly Effects<S>[]): Effects<S> {
  const all = new Map<AnyActionType, Handle<S, never>>()
  for (const [type, handle] of tables.flatMap((table) => [...table])) {
    const other = all.get(type)
    all.set(type, other ? (...asked) => Promise.all([other(...asked), handle(...asked)]) : handle)
  }
  return all
}

/** A place in a parent's view for a component whose state is part of the parent's. */
export type Slot<P> = AnySlot & Connector<P, unknown>

/** Any place, whatever surrounds it. */
export interface AnySlot {
  readonly component: Component<unknown>
}

export interface Connector<P, C> {
  get(parent: P): C
  /** The parent's fields that change with the child's state. Left out: the child changes nothing. */
  set?(parent: P, child: C): Partial<P>
}

/**
 * Makes the places of a view. The component lists them in `slots`, its view draws each as `<Slot of={slots.name} />`.
 * `field` is the usual connector: the child's state is one field of the parent's.
 */
export const slotsOf = <P>() => ({
  slot: <C>(component: Component<C>, connector: Connector<P, NoInfer<C>>) =>
    ({ component, ...connector }) as unknown as Slot<P>,
  field: <K extends keyof P>(name: K): Connector<P, P[K]> => ({
    get: (parent) => parent[name],
    set: (_, child) => ({ [name]: child }) as unknown as Partial<P>,
  }),
})
