import { surface } from './surface'

/** A short message in the middle of the screen. */
export function showToastMessage(text: string): void {
  surface.toast(text)
}
