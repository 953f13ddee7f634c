import type { Context } from '../framework/component'
import { surface } from './surface'

/** The server's message, or "请重试！" when it gave none, in a dialog with one button. */
export function showErrorMessage(message: string | null | undefined, context: Context): void {
  void surface.dialog(context, { message: message || '请重试！', buttons: ['取消'] })
}

/** A longer message at the bottom of the calling screen, as long as that is open. */
export function showSnackBarMessage(message: string, context: Context): void {
  if (context.isOpen) surface.toast(message, 'bar')
}
