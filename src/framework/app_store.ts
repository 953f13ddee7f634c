import type { AnyAction } from './action'
import type { Reducer } from './component'
import { Watchable } from './watchable'

/** A store that outlives the screens. Views watch it with a hook. */
export class AppStore<S extends object> extends Watchable {
  #state: S

  constructor(
    private readonly initialState: S,
    private readonly reducer: Reducer<S>,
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

  #change(state: S): void {
    this.#state = state
    this.changed()
  }
}
