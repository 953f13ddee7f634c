import { editContact, getContactCustom, getContacts, getShowContacts, storeContact } from '../../../api/customer'
import { line, mobile, refuseBlanks } from '../../../components/form_builder/fields'
import { buildFormItem } from '../../../components/form_builder/form_item'
import { ownValues } from '../../../components/form_builder/own_values'
import { formPage } from '../../../components/form_page/form_page'
import type { Contact } from '../../../model/customer'
import type { JsonMap } from '../../../model/record'
import { Refusal, whole } from '../../../model/refusal'
import styles from './page.module.css'

interface Loaded {
  /** That of the customer. */
  readonly name: string
  readonly customs: readonly JsonMap[]
}

/** A person at a customer. */
const contact = {
  needs: 'id',
  fields: ({ name, customs }: Loaded) => [
    <p key="customer" className={styles.customer}>
      客户名称：{name}
    </p>,
    line('realname', '真实姓名', 20),
    mobile('mobile'),
    ...customs.map(buildFormItem),
  ],
  after: refuseBlanks({ realname: '真实姓名' }),
} as const

export const AddContactPage = formPage('AddContact', {
  ...contact,
  title: '新增联系人',
  load: async (context, { name }) => whole({ name, customs: await getContactCustom(context) }),
  traces: {
    async list(context, { id }) {
      const lists = await getContacts(context, id)
      return lists instanceof Refusal ? { isRefused: true } : { lists }
    },
    isSent: (one: Contact, { realname, mobile }) => one.realname === realname && one.mobile === mobile,
    stored: '联系人已保存，请在联系人中修改',
  },
  save: (context, values, { id, once }) => once(values, () => storeContact(context, { ...values, customerId: id })),
})

export const EditContactPage = formPage('EditContact', {
  ...contact,
  title: '编辑联系人',
  load: async (context, { id, name }) =>
    whole({ name, customs: await getContactCustom(context), saved: await getShowContacts(context, id) }),
  initial: ({ saved: { ddCustom, realname, mobile } }) => ({ ...ownValues(ddCustom), realname, mobile }),
  untouched: 'close',
  save: (context, values, { id }) => editContact(context, { ...values, id }),
})
