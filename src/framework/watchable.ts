import { useSyncExternalStore } from 'react'

/** A small object that lives in a page's state and tells its watchers when it changed. */
export class Watchable {
  #version = 0
  readonly #watchers = new Set<() => void>()

  /** Runs `watcher` after each change; returns the way to end that. */
  readonly watch = (watcher: () => void): (() => void) => {
    this.#watchers.add(watcher)
    return () => this.#watchers.delete(watcher)
  }

  readonly version = (): number => this.#version

  protected changed(): void {
    this.#version++
    for (const watcher of [...this.#watchers]) watcher()
  }
}

/** Draws the calling component again whenever `watchable` changes. */
export function useWatch<W extends Watchable>(watchable: W): W {
  useSyncExternalStore(watchable.watch, watchable.version)
  return watchable
}

/** A text that a field edits and effects read, such as that of a search box. */
export class TextController extends Watchable {
  #text: string

  constructor(text = '') {
    super()
    this.#text = text
  }

  get text(): string {
    return this.#text
  }

  set text(text: string) {
    if (text === this.#text) return
    this.#text = text
    this.changed()
  }
}
