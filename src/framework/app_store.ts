import type { AnyAction } from './action'
import type { Reducer } from './component'
import { Watchable } from './watchable'

const stores: { reset(): void }[] = []

/** Nothing of one user may stay behind for the next. */
export const resetStores = () => stores.forEach((store) => void store.reset())

/** A store that outlives the screens, and forgets everything at the end of a sign-in. Views watch it with a hook. */
export class AppStore<S extends object> extends Watchable {
  #state: S

  constructor(
    private readonly initialState: S,
    private readonly reducer: Reducer<S>,
  ) {
    super()
    this.#state = initialState
    stores.push(this)
  }

  get state(): S {
    return this.#state
  }

  dispatch(action: AnyAction): void {
    this.#change(this.reducer(this.#state, action))
  }

  reset(): void {
    this.#change(this.initialState)
  }

  #change(state: S): void {
    this.#state = state
    this.changed()
  }
}
