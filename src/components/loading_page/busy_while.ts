import { surface } from '../../common/surface'
import { showToastMessage } from '../../common/toast'
import type { Context } from '../../framework/component'
import { Refusal } from '../../model/refusal'

/** Shows that a screen is at work until `work` has ended, and takes no touch meanwhile. Closes nothing but its overlay. */
export function busyWhile<T>(context: Context, work: Promise<T>): Promise<T> {
  const overlay = surface.busy(context)
  return work.finally(() => overlay.close())
}

/**
 * The same for something that is to open over the screen. Gives nothing when nothing came, and the user hears why, or when
 * the user has gone on to something else.
 */
export async function fetchToOpen<T>(context: Context, work: Promise<T | Refusal | undefined>): Promise<T | undefined> {
  const found = await busyWhile(context, work)
  if (!context.navigator.isOnTop) return undefined
  if (found instanceof Refusal) showToastMessage(found.message)
  else if (found === undefined) showToastMessage('请重试！')
  else return found
  return undefined
}
