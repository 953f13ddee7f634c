import { MdPhone } from 'react-icons/md'
import { callPhone } from '../../common/phone'
import { actions, actionType } from '../../framework/action'
import { type Context, component, effectOf } from '../../framework/component'
import type { Opened } from '../../framework/navigator'
import { Popup } from '../../toolkit/popup'
import styles from './phone.module.css'

export interface PhoneEntry {
  readonly mobile: string
  /** Whose number it is. */
  readonly title: string
}

interface PhoneFloatingButtonState {
  readonly phones: readonly PhoneEntry[]
}

const PhoneFloatingButtonAction = actions('PhoneFloatingButtonAction', { callPhone: actionType() })

/** A round button that calls one of the numbers that its host gives. */
export const PhoneFloatingButtonComponent = component<PhoneFloatingButtonState>({
  buildEffect: effectOf((on) => on(PhoneFloatingButtonAction.callPhone, _onCallPhone)),
  buildView: ({ dispatch }) => (
    <button
      type="button"
      className={styles.floating}
      aria-label="拨打电话"
      onClick={() => dispatch(PhoneFloatingButtonAction.callPhone())}
    >
      <MdPhone size={24} />
    </button>
  ),
})

async function _onCallPhone({ state: { phones }, navigator }: Context<PhoneFloatingButtonState>) {
  const choose = () => navigator.show<PhoneEntry>((entry) => <PhoneChoice entry={entry} phones={phones} />).result
  const phone = phones.length > 1 ? await choose() : phones[0]
  if (phone) callPhone(phone.mobile)
}

const PhoneChoice = ({ entry, phones }: PhoneFloatingButtonState & { readonly entry: Opened<PhoneEntry> }) => (
  <Popup entry={entry} label="请选择手机号">
    <div className={styles.choice}>
      <h2>请选择手机号</h2>
      {phones.map((phone, index) => (
        <button key={index} type="button" onClick={() => entry.close(phone)}>
          <MdPhone size={36} />
          <span>{phone.mobile}</span>
          <small>{phone.title}</small>
        </button>
      ))}
    </div>
  </Popup>
)
