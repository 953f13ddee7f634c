import type { AnyActionType } from '../framework/action'
import type { Context } from '../framework/component'
import type { Navigator } from '../framework/navigator'
import { turnOf } from '../framework/once'
import type { FormKey } from '../toolkit/form/form_key'
import { surface } from './surface'

/** How long a second press of an impatient finger, or of a worn key, may come after the first. */
const samePress = 300

/**
 * The back key leaves this screen at its second press: the first is refused with these words, if there are any, and the
 * way out then stands open until `patience` milliseconds have passed. With `'every way'`, for a screen that holds
 * something, its arrow or cross asks, too, and two quick presses are one.
 */
export function leaveAtSecondPress(
  navigator: Pick<Navigator, 'guard'>,
  text: () => string | undefined,
  patience: number,
  everyWay?: 'every way',
): void {
  const refuse = () => {
    const words = text()
    if (!words) return true
    surface.toast(words, 'bottom')
    navigator.guard(() => false, everyWay)
    setTimeout(() => navigator.guard(undefined), everyWay ? samePress : 0)
    setTimeout(() => navigator.guard(refuse, everyWay), patience)
    return false
  }
  navigator.guard(refuse, everyWay)
}

/** From the first change of the page's form on, leaving it by mistake costs nothing that was typed or chosen. */
export function askOnceTyped(
  context: Context<{ readonly formKey: Pick<FormKey, 'holdsSomething' | 'watch'> }>,
  submit: AnyActionType,
): void {
  const { formKey } = context.state
  const warning = () => {
    if (!formKey.holdsSomething) return undefined
    return turnOf(context, submit).isBusy ? '正在提交，再按一次返回' : '再按一次返回，未提交的内容会丢失'
  }
  const end = formKey.watch(() => {
    if (!formKey.holdsSomething) return
    end()
    leaveAtSecondPress(context.navigator, warning, 3000, 'every way') // While the words stand there.
  })
}
