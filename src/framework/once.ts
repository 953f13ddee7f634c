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

const turns = new WeakMap<object, Map<AnyActionType | string, Once>>()

/** What the effect for an action, or something else with a name, is doing on one component. */
export function turnOf(context: object, name: AnyActionType | string): Once {
  const ofContext = turns.get(context) ?? new Map<AnyActionType | string, Once>()
  const turn = ofContext.get(name) ?? new Once()
  turns.set(context, ofContext.set(name, turn))
  return turn
}
