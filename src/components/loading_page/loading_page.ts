import { surface } from '../../common/surface'
import type { Context } from '../../framework/component'
import type { Opened } from '../../framework/navigator'

/** Shows that a screen is at work until `work` has ended, and takes no touch meanwhile. */
export async function busyWhile<T>(context: Context, work: Promise<T>): Promise<T> {
  const overlay = surface.busy(context)
  return work.finally(() => overlay.close())
}

/** The busy overlay of a screen, for an effect that saves or uploads. */
export class LoadingPage {
  readonly #shown: Opened[] = []

  constructor(private readonly context: Context) {}

  show(): void {
    this.#shown.push(surface.busy(this.context))
  }

  /** Closes the newest overlay that it showed and that is still open, and nothing else. */
  close(): void {
    this.#shown.findLast((overlay) => overlay.isOpen)?.close()
  }
}
