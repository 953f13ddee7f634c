import { MdPhone } from 'react-icons/md'
import { callPhone } from '../../common/phone'
import type { Context } from '../../framework/component'
import type { Contact } from '../../model/customer'
import { Popup } from '../../toolkit/popup'
import styles from './contacts_dialog.module.css'

/** It stays open after a call, for when nobody has answered. */
export const offerContacts = (context: Context, contacts: readonly Contact[]) =>
  context.navigator.show((entry) => (
    <Popup entry={entry} label="联系人">
      <div className={styles.contacts}>
        {contacts.length === 0 && <p>暂无联系人</p>}
        {contacts.map(({ id, realname, mobile }) => (
          <button key={id} type="button" onClick={() => callPhone(mobile, context)}>
            {realname}
            <MdPhone size={22} />
          </button>
        ))}
      </div>
    </Popup>
  ))
