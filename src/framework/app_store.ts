import type { AnyAction } from './action'
import type { Reducer, Shared } from './component'
import { Watchable } from './watchable'

/** A store that outlives the screens. Pages that put it into their `shares` hold a copy of its fields. */
export class AppStore<S extends object> extends Watchable implements Shared<S> {
  #state: S

  /** A page takes over all fields as soon as one of the `compared` ones differs. */
  constructor(
    private readonly initialState: S,
    private readonly reducer: Reducer<S>,
    private readonly compared: readonly (keyof S)[],
  ) {
    super()
    this.#state = initialState
  }

  get state(): S {
    return this.#state
  }

  dispatch(action: AnyAction): void {
    this.#change(this.reducer(this.#state, action))
  }

  /** Forgets everything, at the end of a sign-in. */
  reset(): void {
    this.#change(this.initialState)
  }

  changeOf(state: S): S | undefined {
    return this.compared.some((field) => state[field] !== this.#state[field]) ? this.#state : undefined
  }

  #change(state: S): void {
    this.#state = state
    this.changed()
  }
}
