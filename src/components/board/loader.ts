import type { AnyAction } from '../../framework/action'
import type { Context } from '../../framework/component'
import { Watchable } from '../../framework/watchable'
import { Refusal } from '../../model/refusal'
import type { Progress } from '../refresh/face'

interface Section {
  /** How often it was asked for. */
  asked: number
  /** Which of these requests brought what the board shows. */
  shown: number
  progress: Progress
  again: () => unknown
}

/** Brings the sections of a board, each by itself. An answer that comes after a newer one is left out. */
export class BoardLoader<S extends string> extends Watchable {
  readonly #sections = new Map<string, Section>()

  readonly progressOf = (name: S): Progress => this.#section(name).progress

  async bring<T>(
    name: S,
    request: () => Promise<T | Refusal | undefined>,
    show: (answer: T) => unknown,
  ): Promise<void> {
    const section = this.#section(name)
    const turn = ++section.asked
    section.again = () => this.bring(name, request, show)
    if (section.progress === 'failed') this.#change(section, 'loading')
    const answer = await request()
    if (turn < section.shown) return
    if (answer !== undefined && !(answer instanceof Refusal)) {
      section.shown = turn
      show(answer)
      this.#change(section, 'loaded')
    } else if (turn === section.asked && section.shown === 0) {
      this.#change(section, 'failed')
    }
  }

  /** Asks again for all that failed: mostly they lacked the same network. */
  readonly retry = (): void => {
    for (const { progress, again } of this.#sections.values()) if (progress === 'failed') again()
  }

  #section(name: string): Section {
    const known = this.#sections.get(name)
    if (known) return known
    const section: Section = { asked: 0, shown: 0, progress: 'loading', again: () => {} }
    this.#sections.set(name, section)
    return section
  }

  #change(section: Section, progress: Progress): void {
    section.progress = progress
    this.changed()
  }
}

/** The effect that brings one section. Without an answer the board keeps what it showed. */
export const bringing =
  <S extends string, T>(
    section: S,
    ask: (context: Context) => Promise<T | Refusal | undefined>,
    change: (answer: T) => AnyAction,
  ) =>
  (context: Context<{ readonly loader: BoardLoader<S> }>): Promise<void> =>
    context.state.loader.bring(
      section,
      () => ask(context),
      (answer) => context.dispatch(change(answer)),
    )
