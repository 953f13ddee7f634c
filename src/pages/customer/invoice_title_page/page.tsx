import { addInvoice, getCustomerInvoiceByCustomer, updateInvoice } from '../../../api/customer'
import { showAnswer } from '../../../common/answers'
import { line, mobile, refuseBlanks } from '../../../components/form_builder/fields'
import { formPage } from '../../../components/form_page/form_page'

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
  save: (context, values, { id }) => addInvoice(context, { ...values, customer: id }),
})

export const EditInvoicePage = formPage('EditInvoice', {
  ...invoiceTitle,
  load: (context, { id }) => getCustomerInvoiceByCustomer(context, { customerID: id }),
  initial: (saved) => saved,
  untouched: 'close',
  save: (context, values, { id, loaded }) => updateInvoice(context, { ...values, id: loaded.id, customer: id }),
})
