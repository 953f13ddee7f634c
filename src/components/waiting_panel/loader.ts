import { Watchable } from '../../framework/watchable'

/** Fetches what a screen cannot do without, once at a time, however often it is asked. */
export class Loader extends Watchable {
  #running: Promise<unknown> | undefined

  get isLoading(): boolean {
    return this.#running !== undefined
  }

  run(request: () => Promise<unknown>): Promise<unknown> {
    if (this.#running) return this.#running
    this.#running = request().finally(() => {
      this.#running = undefined
      this.changed()
    })
    this.changed()
    return this.#running
  }
}
