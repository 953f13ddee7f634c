import { Watchable } from '../../framework/watchable'
import { Refusal } from '../../model/refusal'

/** Fetches what a screen cannot do without, once at a time, however often it is asked. */
export class Loader extends Watchable {
  #running: Promise<void> | undefined
  #refusal: Refusal | undefined

  get isLoading(): boolean {
    return this.#running !== undefined
  }

  /** Why the server does not give what was asked for last: asking again would not help. */
  get refusal(): Refusal | undefined {
    return this.#refusal
  }

  run(request: () => Promise<unknown>): Promise<void> {
    if (this.#running) return this.#running
    this.#running = request()
      .then((found) => {
        this.#refusal = found instanceof Refusal ? found : undefined
      })
      .finally(() => {
        this.#running = undefined
        this.changed()
      })
    this.changed()
    return this.#running
  }
}
