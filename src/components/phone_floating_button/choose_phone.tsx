import { MdPhone } from 'react-icons/md'
import type { Context } from '../../framework/component'
import { Popup } from '../../toolkit/popup'
import type { PhoneEntry } from './effect'
import styles from './phone.module.css'

/** Asks which number to call; gives nothing when the user went back. */
export const choosePhone = ({ navigator }: Context, phones: readonly PhoneEntry[]): Promise<PhoneEntry | undefined> =>
  navigator.show<PhoneEntry>((entry) => (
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
  )).result
