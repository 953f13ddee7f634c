import type { AnyActionType } from '../framework/action'
import type { Context } from '../framework/component'
import { turnOf } from '../framework/once'
import { clock } from '../platform/clock'
import type { FormKey } from '../toolkit/form/form_key'
import { surface } from './surface'

/** For the way out of a screen: refuses it with these words, unless it was tried within `patience` milliseconds before. */
export function pressedTwice(text: () => string, patience: number): () => boolean {
  let refusedAt = Number.NEGATIVE_INFINITY
  return () => {
    if (clock.now() - refusedAt <= patience) return true
    refusedAt = clock.now()
    surface.toast(text(), 'bottom')
    return false
  }
}

/** From the first change of the page's form on, leaving it by mistake costs nothing that was typed or chosen. */
export function askOnceTyped(
  context: Context<{ readonly formKey: Pick<FormKey, 'holdsSomething' | 'watch'> }>,
  submit: AnyActionType,
): void {
  const { formKey } = context.state
  const warning = () => (turnOf(context, submit).isBusy ? '正在提交，再按一次返回' : '再按一次返回，未提交的内容会丢失')
  const isMeant = pressedTwice(warning, 3000) // while the words stand there
  const end = formKey.watch(() => {
    if (!formKey.holdsSomething) return
    end()
    context.navigator.guard(() => !formKey.holdsSomething || isMeant(), 'every way')
  })
}
