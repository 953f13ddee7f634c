import { getContacts } from '../../api/customer'
import { showToastMessage } from '../../common/toast'
import type { Context } from '../../framework/component'
import type { Customer } from '../../model/customer'

let lastTap = 0

/** Offers the numbers of a customer's contacts. The last tap counts, so that nobody calls the wrong customer. */
export async function callContact(context: Context, customer: Customer['id'] = 0): Promise<void> {
  if (customer <= 0) return
  const tap = ++lastTap
  const [contacts, { offerContacts }] = await Promise.all([getContacts(context, customer), import('./contacts_dialog')])
  if (tap !== lastTap) return
  if (contacts) offerContacts(context, contacts)
  else showToastMessage('请重试！')
}
