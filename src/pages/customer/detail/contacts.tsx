import { MdPhone } from 'react-icons/md'
import { deleteContact, getContacts } from '../../../api/customer'
import { showAnswer } from '../../../common/answers'
import { callPhone } from '../../../common/phone'
import { toCustomerAddContact, toEditContacts } from '../../../common/routes'
import { showToastMessage } from '../../../common/toast'
import { fetchToOpen } from '../../../components/loading_page/busy_while'
import { operate } from '../../../components/record_page/operate'
import type { Context } from '../../../framework/component'
import type { Contact } from '../../../model/customer'
import { Popup } from '../../../toolkit/popup'
import styles from './contacts.module.css'

interface Customer {
  readonly id: number
  readonly name: string
}

/** Lists whom one can call. It opens again once a contact has been added or changed. */
export async function showContacts(context: Context, customer: Customer): Promise<void> {
  const contacts = await fetchToOpen(context, getContacts(context, customer.id))
  if (!contacts) return
  const showAgain = async (form: Promise<boolean>) => (await form) && showContacts(context, customer)

  context.navigator.show((sheet) => {
    const leave = (next: () => unknown) => () => {
      sheet.close()
      next()
    }
    return (
      <Popup entry={sheet} label="联系人" place="bottom">
        <header className={styles.head}>
          下属联系人({contacts.length}个)
          <button type="button" onClick={leave(() => showAgain(toCustomerAddContact(context, customer)))}>
            新增联系人
          </button>
        </header>
        <ul className={styles.list}>
          {contacts.map((contact) => (
            <li key={contact.id}>
              <button type="button" onClick={leave(() => offerChanges(context, customer, contact, showAgain))}>
                {contact.realname}
              </button>
              <button
                type="button"
                className={styles.call}
                aria-label={`拨打${contact.realname}`}
                onClick={() => callPhone(contact.mobile)}
              >
                <MdPhone size={22} />
              </button>
            </li>
          ))}
        </ul>
      </Popup>
    )
  })
}

function offerChanges(
  context: Context,
  { name }: Customer,
  { id, realname }: Contact,
  showAgain: (form: Promise<boolean>) => unknown,
) {
  const remove = () =>
    id > 0
      ? operate(context, { change: [deleteContact, id], done: showAnswer })
      : showToastMessage('选中值错误请重新打开页面')
  context.navigator.show((dialog) => {
    const leave = (next?: () => unknown) => () => {
      dialog.close()
      next?.()
    }
    return (
      <Popup entry={{ dismiss: () => {} }} label={realname}>
        <div className={styles.changes}>
          <h2>{realname}</h2>
          <button
            type="button"
            className={styles.edit}
            onClick={leave(() => showAgain(toEditContacts(context, { id, name })))}
          >
            编辑
          </button>
          <button type="button" className={styles.remove} onClick={leave(remove)}>
            删除
          </button>
          <button type="button" className={styles.leave} onClick={leave()}>
            关闭
          </button>
        </div>
      </Popup>
    )
  })
}
