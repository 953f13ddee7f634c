import { getContacts } from '../../api/customer'
import type { Context } from '../../framework/component'
import type { Customer } from '../../model/customer'

/** Offers the numbers of a customer's contacts. */
export async function callContact(context: Context, customer: Customer['id']): Promise<void> {
  if (!customer || customer < 0) return
  const [contacts, { offerContacts }] = await Promise.all([getContacts(context, customer), import('./contacts_dialog')])
  offerContacts(context, contacts)
}
