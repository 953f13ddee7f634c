import type { Context } from '../framework/component'
import { clock } from '../platform/clock'
import type { FormKey } from '../toolkit/form/form_key'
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

/** From now on a swipe from the edge by mistake costs nothing that was typed or chosen. */
export const askBeforeLoss = ({ navigator }: Context): void =>
  navigator.guard(pressedTwice('再按一次返回，未提交的内容会丢失', 2000))

/** The same from the first change of the page's form on. */
export function askOnceTyped(context: Context<{ readonly formKey: Pick<FormKey, 'edited' | 'watch'> }>): void {
  const { formKey } = context.state
  const end = formKey.watch(() => {
    if (formKey.edited.length === 0) return
    end()
    askBeforeLoss(context)
  })
}
