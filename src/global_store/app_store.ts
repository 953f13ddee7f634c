import type { AnyAction } from '../framework/action'
import type { Reducer, Shared } from '../framework/component'

/** A store that outlives the screens. Pages that put it into their `shares` hold a copy of its fields. */
export class AppStore<S extends object> implements Shared<S> {
  #state: S
  readonly #watchers = new Set<() => void>()

  /** A page takes over all fields as soon as one of the `compared` ones differs. */
  constructor(
    readonly initialState: S,
    readonly reducer: Reducer<S>,
    readonly compared: readonly (keyof S)[],
  ) {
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

  watch(watcher: () => void): () => void {
    this.#watchers.add(watcher)
    return () => this.#watchers.delete(watcher)
  }

  changeOf(state: S): S | undefined {
    return this.compared.some((field) => state[field] !== this.#state[field]) ? this.#state : undefined
  }

  #change(state: S): void {
    this.#state = state
    for (const watcher of [...this.#watchers]) watcher()
  }
}
