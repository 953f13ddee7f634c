import type { Context } from '../framework/component'
import type { Opened } from '../framework/navigator'
import type { UpdateVersion } from '../model/update_version'

/** What the user sees of an effect's work. Start-up hands the real things in; a test may hand in its own. */
export interface Surface {
  /** A short message; a later one takes the place of the earlier. */
  toast(text: string, place?: 'center' | 'bottom' | 'bar'): void
  /** A dialog over the calling screen. Gives the index of the tapped button, nothing when it was dismissed. */
  dialog(context: Context, content: DialogContent): Promise<number | undefined>
  /** An overlay that says that the calling screen is at work. */
  busy(context: Context): Pick<Opened, 'close'>
  /** Offers a newer version of the app; `doneCallback` runs when the user stays with this one. */
  offerUpdate(context: Context, version: UpdateVersion, doneCallback?: () => void): void
  /** Takes every screen away and puts the named one there alone. */
  startOver(route: string): void
}

export interface DialogContent {
  readonly title?: string
  readonly message: string
  readonly buttons: readonly string[]
  /** Asked after a tap on a button: the dialog stays open when this says no. */
  readonly mayClose?: (button: number) => Promise<boolean>
}

export const surface: Surface = {
  toast: () => {},
  dialog: async () => undefined,
  busy: () => ({ close: () => {} }),
  offerUpdate: () => {},
  startOver: () => {},
}

export function install(parts: Partial<Surface>): void {
  Object.assign(surface, parts)
}
