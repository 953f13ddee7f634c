import { Watchable } from '../framework/watchable'

class Changes extends Watchable {
  count = 0

  readonly add = (): void => {
    this.count++
    this.changed()
  }
}

/** Told of each request that may have changed something on the server, and when others may have. */
export const changes = new Changes()

/** Something that a screen reads from the server, and whether it may have changed since. */
export class Reading {
  /** How many changes it knows of; nothing before it has come, or when it did not come last time. */
  #known?: number

  get isOutdated(): boolean {
    return this.#known !== changes.count
  }

  /** Asks until nothing has changed meanwhile. `ask` gives nothing when nothing came. */
  async read<T>(ask: () => Promise<T | undefined>): Promise<T | undefined> {
    let known: number
    let answer: T | undefined
    do {
      known = changes.count
      answer = await ask()
    } while (known !== changes.count)
    this.#known = answer === undefined ? undefined : known
    return answer
  }
}
