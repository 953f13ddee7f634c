import type { Context } from '../framework/component'
import { type DialogContent, surface } from './surface'

/** The server's message, or "请重试！" when it gave none, in a dialog with one button; a toast once the screen is gone. */
export function showErrorMessage(message: string | null | undefined, context: Context): void {
  const text = message || '请重试！'
  if (context.isOpen) void surface.dialog(context, { message: text, buttons: ['取消'] })
  else surface.toast(text)
}

/** A longer message at the bottom of the calling screen, as long as that is open. */
export function showSnackBarMessage(message: string, context: Context): void {
  if (context.isOpen) surface.toast(message, 'bar')
}

/**
 * Asks before something is done. `buttons` hold "确定" and the way out, in the order in which they stand. With `act` a yes
 * does it at once, and the question stays until that has worked.
 */
export async function confirm(
  context: Context,
  content: Omit<DialogContent, 'mayClose'>,
  act?: () => Promise<boolean>,
): Promise<boolean> {
  const isYes = (button: number) => content.buttons[button] === '确定'
  const mayClose = act && (async (button: number) => !isYes(button) || act())
  const tapped = await surface.dialog(context, { ...content, mayClose })
  return tapped !== undefined && isYes(tapped)
}
