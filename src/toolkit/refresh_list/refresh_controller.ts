import { Watchable } from '../../framework/watchable'
import type { SeenRow } from './blocks'

/**
 * A refresh replaces the rows by the first page, a load appends the next one. A renewal brings those in sight once more,
 * and leaves the list where it stands.
 */
export type Work = 'refresh' | 'load' | 'renewal'
type Outcome = 'more' | 'noMore' | 'failed'

/** What a list is doing. It lives in the page's state: a covered or rebuilt view loses nothing. */
export class RefreshController extends Watchable {
  doing?: Work
  /** What has failed and was not tried again since. A refresh makes up for all else, and nothing else for a refresh. */
  readonly failed = new Set<Work>()
  /** Whether an answer has ever been stored: only then an empty list is known to be empty. */
  isAnswered = false
  noMore = false
  /** Grows when the list should return to its top: a refresh begins, and again when its rows are there. */
  returns = 0
  /** Finds the rows on the screen; gives nothing while the list is out of sight, and is missing while it is not drawn. */
  look?: () => readonly SeenRow[] | undefined
  #newest = 0
  #isCalled = false
  #rowsAtEnd = -1

  /** Makes the list refresh as if it had been pulled, at the latest when it shows again. */
  callRefresh(): void {
    this.#isCalled = true
    this.changed()
  }

  /** Ends when the list has refreshed, or is out of sight. */
  async refreshed(): Promise<void> {
    while (this.look?.() && (this.#isCalled || this.doing === 'refresh')) {
      await new Promise<void>((resolve) => {
        const end = this.watch(() => {
          end()
          resolve()
        })
      })
    }
  }

  /** Whether the list was asked to refresh and has not begun yet. */
  takeCall(): boolean {
    const isCalled = this.#isCalled
    this.#isCalled = false
    return isCalled
  }

  /**
   * Asks for rows and hands the answer to `store`. A refresh always runs, and what was under way before it is dropped
   * when it answers; a load runs only when nothing else does.
   */
  async run<A>(work: Work, ask: () => Promise<A>, store: (answer: A) => Outcome): Promise<void> {
    if (work === 'load' && this.doing) return
    if (work !== 'load') this.#newest++
    if (work === 'refresh') {
      this.returns++
      this.#isCalled = false
    }
    const number = this.#newest
    const isDropped = () => number !== this.#newest
    this.doing = work
    if (work === 'refresh') this.failed.clear()
    else this.failed.delete(work)
    this.changed()
    let outcome: Outcome = 'failed'
    try {
      const answer = await ask()
      if (!isDropped()) outcome = store(answer)
    } finally {
      if (!isDropped()) this.#finish(work, outcome)
    }
  }

  /** Told where the list stands; true when it should load by itself: once for each arrival at its end. */
  arrives(isAtEnd: boolean, rows: number): boolean {
    if (!isAtEnd) this.#rowsAtEnd = -1
    if (!isAtEnd || this.doing || this.noMore || rows === this.#rowsAtEnd) return false
    this.#rowsAtEnd = rows
    return true
  }

  #finish(work: Work, outcome: Outcome): void {
    this.doing = undefined
    if (outcome === 'failed') {
      this.failed.add(work)
    } else {
      this.isAnswered = true
      this.noMore = outcome === 'noMore'
      if (work === 'refresh') this.returns++
      if (work !== 'load') {
        // Its end may be another one now, and is looked for anew.
        this.#rowsAtEnd = -1
        this.failed.delete('load')
      }
    }
    this.changed()
  }
}
