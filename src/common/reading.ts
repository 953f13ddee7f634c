let changes = 0

/** Told of each request that may have changed something on the server, and when others may have. */
export const countChange = (): void => void changes++

/** Something that a screen reads from the server, and whether it may have changed since. */
export class Reading {
  /** How many changes it knows of; nothing when it was asked for in vain. */
  #changes: number | undefined = changes
  #running?: Promise<unknown>

  get isOutdated(): boolean {
    return this.#changes !== changes
  }

  /** Reads anew; `isNewest` tells whether nobody else has begun to since. */
  start<T>(read: (isNewest: () => boolean) => Promise<T>): Promise<T> {
    this.#changes = changes
    const isNewest = () => this.#running === running
    const running: Promise<T> = read(isNewest).finally(() => {
      if (isNewest()) this.#running = undefined
    })
    this.#running = running
    return running
  }

  /** Nothing came: what the screen shows may be out of date. */
  fail(): void {
    this.#changes = undefined
  }

  /** Reads anew, unless a reading is under way that will tell the truth. */
  renew<T>(read: (isNewest: () => boolean) => Promise<T>): Promise<T> {
    return this.#running && !this.isOutdated ? (this.#running as Promise<T>) : this.start(read)
  }
}
