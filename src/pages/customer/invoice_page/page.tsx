import type { ReactNode } from 'react'
import {
  getMyContractCustomerInvoice,
  getMyCustomerInvoice,
  getMyInvoices,
  storeContractInvoice,
} from '../../../api/contract'
import { realText } from '../../../common/numbers'
import { code, field, line, lines, printed, radio } from '../../../components/form_builder/fields'
import { formPage } from '../../../components/form_page/form_page'
import type { Traces } from '../../../components/form_page/sending'
import type { Context } from '../../../framework/component'
import type { Contract } from '../../../model/contract'
import { ContractCustomerInvoice, CustomerInvoice, type Invoice } from '../../../model/invoice'
import { listQuery } from '../../../model/paged'
import { text } from '../../../model/record'
import { Refusal, whole } from '../../../model/refusal'
import { moneyOnly } from '../../../toolkit/form/text_edit'
import { ContractField, initContracts, slots } from './contract_field'

const [ordinary, special] = ['企业增值税普通发票', '企业增值税专用发票']
const [electronic, paper] = ['电子发票', '纸质发票']
const types = [
  { label: '普通发票', value: ordinary },
  { label: '专用发票', value: special },
]
const kinds = [electronic, paper].map((kind) => ({ label: kind, value: kind }))

/** Fields that come and go with the kind of invoice start from the saved details each time. */
const passing = { missing: false, startsAnew: true } as const

/** What every request for an invoice asks; `subject` is what it is for. */
const fieldsWith = (subject: ReactNode, value: (name: string) => unknown) => [
  line('invoiceTitle', '公司名称', 50),
  code('taxNumber', '税务登记号', 50, { missing: '税务登记号' }),
  subject,
  radio('type', '类型', types),
  radio('invoiceType', '发票性质', kinds),
  value('type') === special && [
    line('registedAddress', '公司地址', 90, passing),
    line('phone', '公司联系方式', 20, passing),
    line('bankName', '公司开户银行', 50, passing),
    code('bankAccount', '公司账号', 50, passing),
  ],
  value('invoiceType') === paper
    ? [
        line('receivingAddress', '收件地址', 50, passing),
        line('addressee', '收件人', 50, passing),
        line('receivingPhone', '收件人电话', 50, passing),
      ]
    : line('email', '邮箱账号', 50, passing),
  lines('desc', '备注', 500, { missing: false }),
]

/** They stand among those of their contract, which may still have to be chosen. */
const traces: Traces<Invoice> = {
  list(context, { detail }, sent) {
    const contract = sent?.contract ?? detail.id
    return contract === undefined ? undefined : numberedInvoices(context, contract)
  },
  isSent: ({ invoiceTitle, taxNumber, money }, sent) =>
    invoiceTitle === sent.invoiceTitle && taxNumber === sent.taxNumber && Number(money) === Number(sent.money),
  stored: '开票申请已提交，再次提交会再申请一张',
}

/**
 * The newest invoices of a contract. They have no identifiers, and a contract may be paid in many equal parts: what tells
 * one from another is its number, counted from the oldest.
 */
async function numberedInvoices(context: Context, contract: unknown) {
  const { lists, ...answer } = await getMyInvoices(context, { ...listQuery(), contract })
  const total = answer.pagination?.total ?? 0
  return { ...answer, lists: lists?.map((invoice, place) => ({ ...invoice, id: Math.max(0, total - place) })) }
}

/** An invoice for one of the customer's contracts, which the user chooses. */
export const CustomerInvoicePage = formPage('CustomerInvoice', {
  title: '发票记录',
  initState: initContracts,
  slots,
  // Who has no details yet can have an invoice all the same. A menu opens the form without a customer, which is number 0.
  load: async (context, { id }) => {
    const saved = await getMyCustomerInvoice(context, String(id))
    return saved instanceof Refusal ? CustomerInvoice.fromJson({}) : saved
  },
  initial: (saved) => ({ ...saved, desc: '' }),
  fields: (_, value) => {
    const contract = value('contract') as Contract | undefined
    const money = { initial: contract && realText(contract.amount), inputMode: 'decimal', filter: moneyOnly } as const
    return fieldsWith(
      [
        field('contract', <ContractField />, { label: '关联合同', missing: false }),
        contract && line('money', '金额', 12, { ...money, startsAnew: true }),
      ],
      value,
    )
  },
  after: ({ contract }) => (contract ? undefined : '请选择合同'),
  traces,
  save: (context, { contract, ...values }, { id, loaded, once }) => {
    const ids = { contract: (contract as Contract).id, customerInvoiceID: loaded.id, customerId: id }
    const invoice = { ...values, ...ids }
    return once(invoice, () => storeContractInvoice(context, invoice))
  },
})

/** An invoice for the whole of one contract. */
export const ContractInvoicePage = formPage('ContractInvoice', {
  title: '发票记录',
  needs: 'detail',
  load: async (context, { detail }) => {
    const contract = {
      customerId: text(detail, 'customer'),
      contract: text(detail, 'id'),
      money: text(detail, 'amount'),
    }
    const saved = await getMyContractCustomerInvoice(context, contract)
    return whole({ detail, saved: saved instanceof Refusal ? ContractCustomerInvoice.fromJson(contract) : saved })
  },
  initial: ({ saved }) => ({ ...saved, desc: '' }),
  fields: ({ detail }, value) =>
    fieldsWith(
      [printed('关联合同：', text(detail, 'name')), printed('金额：', text(detail, 'amount') || '0.00')],
      value,
    ),
  traces,
  save: (context, values, { loaded: { saved }, once }) => {
    const { id, contract, customerId, money } = saved
    const invoice = { ...values, customerInvoiceID: id, contract, customerId, money }
    return once(invoice, () => storeContractInvoice(context, invoice))
  },
})
