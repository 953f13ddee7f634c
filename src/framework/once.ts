import type { AnyActionType } from './action'
import { Watchable } from './watchable'

/** Does something once at a time: whoever asks again meanwhile waits for its end. */
export class Once extends Watchable {
  #running: Promise<void> | undefined

  get isBusy(): boolean {
    return this.#running !== undefined
  }

  run(work: () => unknown): Promise<void> {
    if (this.#running) return this.#running
    const running = (async () => void (await work()))().finally(() => {
      this.#running = undefined
      this.changed()
    })
    this.#running = running
    this.changed()
    return running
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
