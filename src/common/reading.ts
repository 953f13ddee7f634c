let changes = 0

/** Told of each request that may have changed something on the server, and when others may have. */
export const countChange = (): void => void changes++

/** Something that a screen reads from the server, and whether it may have changed since. */
export class Reading {
  #changes = changes
  #running?: Promise<unknown>

  get isOutdated(): boolean {
    return this.#changes !== changes
  }

  /** `isNewest` tells whether another reading has begun since. */
  start<T>(read: (isNewest: () => boolean) => Promise<T>): Promise<T> {
    this.#changes = changes
    const isNewest = () => this.#running === running
    const running: Promise<T> = read(isNewest).finally(() => {
      if (isNewest()) this.#running = undefined
    })
    this.#running = running
    return running
  }

  /** The same, unless a reading is under way that will tell the truth. */
  renew<T>(read: (isNewest: () => boolean) => Promise<T>): Promise<T> {
    return this.#running && !this.isOutdated ? (this.#running as Promise<T>) : this.start(read)
  }
}
