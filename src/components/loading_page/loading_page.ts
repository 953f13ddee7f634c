import { surface } from '../../common/surface'
import type { Context } from '../../framework/component'
import type { Opened } from '../../framework/navigator'

/** The busy overlay of a screen, for an effect that saves or uploads. */
export class LoadingPage {
  readonly #shown: Opened[] = []

  constructor(private readonly context: Context) {}

  show({ onClosed }: { onClosed?: (result: unknown) => void } = {}): void {
    const overlay = surface.busy(this.context)
    this.#shown.push(overlay)
    if (onClosed) void overlay.result.then(onClosed)
  }

  /** Closes the newest overlay that it showed and that is still open, and nothing else. */
  close(): void {
    this.#shown.findLast((overlay) => overlay.isOpen)?.close()
  }
}
