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

/**
 * Asks, and once more when something has changed meanwhile. `ask` hears how many changes its answer will know of, and
 * gives nothing when nothing came.
 */
export async function askTwice<T>(ask: (known: number) => Promise<T | undefined>): Promise<T | undefined> {
  const known = changes.count
  const answer = await ask(known)
  return known === changes.count ? answer : ((await ask(changes.count)) ?? answer)
}

/** Something that a screen reads from the server, and whether it may have changed since. */
export class Reading {
  /** How many changes it knows of; nothing before it has come, or when it did not come last time. */
  #known?: number

  get isOutdated(): boolean {
    return this.#known !== changes.count
  }

  async read<T>(ask: () => Promise<T | undefined>): Promise<T | undefined> {
    const found = await askTwice(async (known) => {
      const answer = await ask()
      return answer === undefined ? undefined : { answer, known }
    })
    this.#known = found?.known
    return found?.answer
  }
}
