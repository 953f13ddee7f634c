import { addInvoice, getCustomerInvoiceByCustomer, getDetail, updateInvoice } from '../../../api/customer'
import { showAnswer } from '../../../common/answers'
import { storeOnce } from '../../../common/store_once'
import { line, mobile, refuseBlanks } from '../../../components/form_builder/fields'
import { formPage } from '../../../components/form_page/form_page'
import { Refusal } from '../../../model/refusal'

/** Whom a customer's invoices are made out to. */
const invoiceTitle = {
  title: '发票抬头',
  needs: 'id',
  fields: () => [
    line('invoiceTitle', '公司名称', 20),
    line('taxNumber', '税务登记号', 20),
    line('registedAddress', '地址', 50),
    mobile('phone'),
    line('bankName', '开户银行', 20),
    line('bankAccount', '账号', 20),
  ],
  after: refuseBlanks({
    invoiceTitle: '公司名称',
    taxNumber: '税务登记号',
    registedAddress: '地址',
    bankName: '开户银行',
    bankAccount: '账号',
  }),
  saved: showAnswer,
} as const

export const AddInvoicePage = formPage('AddInvoice', {
  ...invoiceTitle,
  save: (context, values, { id, loaded }) =>
    storeOnce(loaded, values, {
      store: () => addInvoice(context, { ...values, customer: id }),
      async recover() {
        // Only the customer tells that there is none: no details may also mean that no answer came.
        const customer = await getDetail(context, id)
        if (!customer || customer instanceof Refusal) return { status: 'error' }
        if (!(Number(customer.invoiceCount) >= 1)) return false
        // One that has arrived though its answer got lost takes over what the form holds now.
        const saved = await getCustomerInvoiceByCustomer(context, { customerID: id })
        if (!saved || saved instanceof Refusal) return { status: 'error' }
        return updateInvoice(context, { ...values, id: saved.id, customer: id })
      },
    }),
})

export const EditInvoicePage = formPage('EditInvoice', {
  ...invoiceTitle,
  load: (context, { id }) => getCustomerInvoiceByCustomer(context, { customerID: id }),
  initial: (saved) => saved,
  untouched: 'close',
  save: (context, values, { id, loaded }) => updateInvoice(context, { ...values, id: loaded.id, customer: id }),
})
