import { callPhone } from '../../common/phone'
import { actions, actionType } from '../../framework/action'
import { type Context, effectOf } from '../../framework/component'

export interface PhoneEntry {
  readonly mobile: string
  /** Whose number it is. */
  readonly title: string
}

export interface PhoneFloatingButtonState {
  readonly phones: readonly PhoneEntry[]
}

export const PhoneFloatingButtonAction = actions('PhoneFloatingButtonAction', { callPhone: actionType() })

export const buildEffect = effectOf<PhoneFloatingButtonState>((on) =>
  on(PhoneFloatingButtonAction.callPhone, _onCallPhone),
)

async function _onCallPhone(context: Context<PhoneFloatingButtonState>) {
  const { phones } = context.state
  const phone = phones.length > 1 ? await choose(context, phones) : phones[0]
  if (phone) callPhone(phone.mobile, context)
}

async function choose(context: Context, phones: readonly PhoneEntry[]) {
  const { choosePhone } = await import('./choose_phone')
  return choosePhone(context, phones)
}
