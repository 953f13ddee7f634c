import { MdPhone } from 'react-icons/md'
import { getContacts } from '../../api/customer'
import { callPhone } from '../../common/phone'
import { fetchToOpen } from '../../components/loading_page/busy_while'
import type { Context } from '../../framework/component'
import type { Contact, Customer } from '../../model/customer'
import { Popup } from '../../toolkit/popup'
import styles from './call_contact.module.css'

/** Offers the numbers of a customer's contacts. */
export async function callContact(context: Context, customer: Customer['id'] = 0): Promise<void> {
  if (customer <= 0) return
  const contacts = await fetchToOpen(context, getContacts(context, customer))
  if (!contacts) return
  context.navigator.show((entry) => (
    <Popup entry={entry} label="联系人">
      <Contacts contacts={contacts} />
    </Popup>
  ))
}

/** They stay open after a call, for when nobody has answered. */
const Contacts = ({ contacts }: { readonly contacts: readonly Contact[] }) => (
  <div className={styles.contacts}>
    {contacts.length === 0 && <p>暂无联系人</p>}
    {contacts.map(({ id, realname, mobile }) => (
      <button key={id} type="button" onClick={() => callPhone(mobile)}>
        {realname}
        <MdPhone size={22} />
      </button>
    ))}
  </div>
)
