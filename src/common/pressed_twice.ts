import { clock } from '../platform/clock'
import { surface } from './surface'

/** For the back key: refuses a press with these words, unless another came within `patience` milliseconds before. */
export function pressedTwice(text: string, patience: number): () => boolean {
  let refusedAt = Number.NEGATIVE_INFINITY
  return () => {
    if (clock.now() - refusedAt <= patience) return true
    refusedAt = clock.now()
    surface.toast(text, 'bottom')
    return false
  }
}
