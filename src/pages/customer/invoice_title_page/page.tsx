import { addInvoice, getCustomerInvoiceByCustomer, getDetail, updateInvoice } from '../../../api/customer'
import { showAnswer } from '../../../common/answers'
import type { OpenedWith } from '../../../common/opened_with'
import { code, line, mobile, refuseBlanks } from '../../../components/form_builder/fields'
import { formPage } from '../../../components/form_page/form_page'
import type { Context } from '../../../framework/component'
import type { PagedAnswer } from '../../../model/pagination'
import { type JsonMap, shown } from '../../../model/record'
import { Refusal } from '../../../model/refusal'

/** Whom a customer's invoices are made out to. */
const invoiceTitle = {
  title: '发票抬头',
  needs: 'id',
  fields: () => [
    line('invoiceTitle', '公司名称', 20),
    code('taxNumber', '税务登记号', 20),
    line('registedAddress', '地址', 50),
    mobile('phone'),
    line('bankName', '开户银行', 20),
    code('bankAccount', '账号', 20),
  ],
  after: refuseBlanks({
    invoiceTitle: '公司名称',
    taxNumber: '税务登记号',
    registedAddress: '地址',
    bankName: '开户银行',
    bankAccount: '账号',
  }),
  saved: showAnswer,
  only: new Map(),
} as const

export const AddInvoicePage = formPage('AddInvoice', {
  ...invoiceTitle,
  traces: {
    // There is one at most: what was sent takes the place of any other, such as a colleague's.
    list: async (context, form, sent) => (sent ? getTitle(context, form) : { lists: [] }),
    isSent: (saved: JsonMap, { customer, ...sent }) =>
      Object.entries(sent).every(([name, value]) => shown(saved[name]) === value),
    change: (context, { id }: JsonMap, values) => updateInvoice(context, { ...values, id }),
  },
  save: (context, values, { id, once }) => {
    const title = { ...values, customer: id }
    return once(title, () => addInvoice(context, title))
  },
})

export const EditInvoicePage = formPage('EditInvoice', {
  ...invoiceTitle,
  load: (context, { id }) => getCustomerInvoiceByCustomer(context, { customerID: id }),
  initial: (saved) => saved,
  untouched: 'close',
  save: (context, values, { id, loaded }) => updateInvoice(context, { ...values, id: loaded.id, customer: id }),
})

/** Only the customer tells that there is none: no details may also mean that no answer came. */
async function getTitle(context: Context, { id }: OpenedWith): Promise<PagedAnswer<JsonMap>> {
  const customer = await getDetail(context, id)
  if (customer instanceof Refusal) return { isRefused: true }
  if (!customer) return {}
  if (!(Number(customer.invoiceCount) >= 1)) return { lists: [] }
  const saved = await getCustomerInvoiceByCustomer(context, { customerID: id })
  if (saved instanceof Refusal) return { isRefused: true }
  return saved ? { lists: [saved] } : {}
}
