import type { Context } from '../framework/component'
import { type DialogContent, surface } from './surface'

/** The server's message, or "请重试！" when it gave none, in a dialog with one button. */
export function showErrorMessage(message: string | null | undefined, context: Context): void {
  void surface.dialog(context, { message: message || '请重试！', buttons: ['取消'] })
}

/** A longer message at the bottom of the calling screen, as long as that is open. */
export function showSnackBarMessage(message: string, context: Context): void {
  if (context.isOpen) surface.toast(message, 'bar')
}

/** Asks before something is done. `buttons` hold "确定" and the way out, in the order in which they stand. */
export async function confirm(context: Context, content: DialogContent): Promise<boolean> {
  const tapped = await surface.dialog(context, content)
  return tapped !== undefined && content.buttons[tapped] === '确定'
}
