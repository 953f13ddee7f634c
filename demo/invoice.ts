/*
 * Lists invoices by customer or by contract and takes requests for new ones. A request is measured
 * against what its contract still leaves open, then stored as a row with status "requested", which
 * both lists pick up through invoiceList.
 */
import { invoicedFor, isApproved, showLine } from './contract'
import { type Fields, textOf } from './form'
import { answerList } from './lists'
import { cents, money } from './money'
import { type Operations, success } from './operation'
import type { Invoice } from './records'
import { Refusal } from './refusal'
import { need } from './rights'
import { invoiceStates, statusKeys } from './states'
import { type Company, find } from './store'

/**
 * A list request without its customer or contract id compares against NaN and so finds nothing.
 */
export const invoiceOperations: Operations = {
  'v1/cash/invoice/list': ({ company, fields }) =>
    invoiceList(company, fields, ({ customer }) => customer === Number(fields.customerId)),
  'v1/contract/invoices': ({ company, fields }) =>
    invoiceList(company, fields, ({ contract }) => contract === Number(fields.contract)),

  'v1/cash/invoice/getProductsByContract': ({ company, fields, link }) => ({
    productSpec: find(company.contracts, fields.contractID).lines.map((line) => showLine(company, link, line)),
  }),

  'v1/cash/invoice/create': (call) => {
    const { company, fields, user } = call
    need(user, 'Create CustomerInvoice')
    const contract = find(company.contracts, fields.contract)
    const amount = Number(fields.money)
    // Subtraction can leave a binary tail, as 0.3 - 0.1 gives 0.19999999999999998, so the rest
    // passes through cents before the comparison.
    const open = cents(contract.amount - invoicedFor(company, contract))
    if (!isApproved(contract)) throw new Refusal('合同审核通过后才能开票')
    // Written as a negation so that NaN from a missing or unreadable amount is refused along with
    // zero and negative ones.
    if (!(amount > 0)) throw new Refusal('请填写金额')
    // The full rest is allowed: with 1000 agreed and 600 invoiced, 400 passes and 401 does not.
    if (amount > open) throw new Refusal(`该合同最多还可开票${money(open)}元`)
    // The customer comes from the contract, not from the form, so the two lists cannot disagree
    // about an invoice.
    company.invoices.push({
      id: company.nextId(),
      customer: contract.customer,
      contract: contract.id,
      money: amount,
      status: 'requested',
      title: textOf(fields.invoiceTitle),
      taxNumber: textOf(fields.taxNumber),
      type: textOf(fields.type),
      form: textOf(fields.invoiceType),
      drawnDate: '',
      express: '',
      waybill: '',
    })
    return success('开票申请已提交')
  },
}

function invoiceList(company: Company, fields: Fields, belongs: (invoice: Invoice) => boolean) {
  return answerList(fields, company.invoices.filter(belongs), {
    show: (invoice) => {
      const { statusName, ...colours } = statusKeys(invoiceStates, invoice.status)
      // The number is padded, never cut: id 42 becomes FP00000042. The customer's name is looked
      // up each time, so renaming shows here too.
      return {
        sn: `FP${String(invoice.id).padStart(8, '0')}`,
        status: statusName,
        ...colours,
        customerName: find(company.customers, invoice.customer).name,
        taxNumber: invoice.taxNumber,
        money: money(invoice.money),
        type: invoice.type,
        invoiceType: invoice.form,
        invoiceTitle: invoice.title,
        drawnDate: invoice.drawnDate,
        express: invoice.express,
        waybill: invoice.waybill,
      }
    },
  })
}
