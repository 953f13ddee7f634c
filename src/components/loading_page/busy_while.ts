import { surface } from '../../common/surface'
import type { Context } from '../../framework/component'

/** Shows that a screen is at work until `work` has ended, and takes no touch meanwhile. Closes nothing but its overlay. */
export function busyWhile<T>(context: Context, work: Promise<T>): Promise<T> {
  const overlay = surface.busy(context)
  return work.finally(() => overlay.close())
}
