import type { AnyActionType } from './action'
import { Watchable } from './watchable'

/** Does things, each once at a time: whoever asks for one that is being done waits for its end. */
export class Once extends Watchable {
  readonly #running = new Map<unknown, Promise<void>>()

  get isBusy(): boolean {
    return this.#running.size > 0
  }

  /** `what` tells one thing from another, such as the identifier of a row. */
  run(work: () => unknown, what?: unknown): Promise<void> {
    const running = this.#running.get(what)
    if (running) return running
    const end = (async () => void (await work()))().finally(() => {
      this.#running.delete(what)
      this.changed()
    })
    this.#running.set(what, end)
    this.changed()
    return end
  }
}

const turns = new WeakMap<object, Map<AnyActionType, Once>>()

/** What the effect for `type` is doing on one component. */
export function turnOf(context: object, type: AnyActionType): Once {
  const ofContext = turns.get(context) ?? new Map<AnyActionType, Once>()
  const turn = ofContext.get(type) ?? new Once()
  turns.set(context, ofContext.set(type, turn))
  return turn
}
