import { isPicture, wantsPicture } from './account'
import { formValues, readCustom, shownValues } from './custom'
import { type Field, type Fields, listOf, mapOf, textOf } from './form'
import { answerList } from './lists'
import { cents, money, totalOf } from './money'
import { type Call, type Operations, success } from './operation'
import type { Contract, ContractRecord, ProductLine, User } from './records'
import { Refusal } from './refusal'
import { isInCharge, mayDo, need, needCharge } from './rights'
import { contractStates, paymentStates, stateOf, statusKeys } from './states'
import { type Company, find, keepUpload, removeAll, userName } from './store'
import { dayOf, minuteOf, readTime, timeText } from './time'

export const contractOperations: Operations = {
  'v1/contract/contracts': (call) => contractList(call, (contract) => isMine(call.user, contract)),
  'v1/contract/pending': (call) =>
    contractList(call, (contract) => contract.status === 'pending' && isMine(call.user, contract)),
  'v1/contract/allot': (call) =>
    contractList(call, ({ status }) => mayDo(call.user, 'Distribute Contract') && status !== 'closed'),
  'v1/contract/getContract': (call) => contractList(call, () => true),

  'v1/contract/detail/': (call) => {
    const contract = find(call.company.contracts, call.id)
    const custom = shownValues('contract', contract.custom).map(({ label, text }) => ({ label, text }))
    return {
      status: 'success',
      data: contractDetail(call, contract, custom),
      module: contractRows(call, contract, custom),
    }
  },

  'v1/contract/getProduct': ({ company, fields, link }) => {
    const { lines } = find(company.contracts, fields.contract)
    return {
      ...answerList(fields, lines, { show: (line) => showLine(company, link, line) }),
      money: money(totalOf(lines)),
    }
  },

  'v1/contract/store': ({ company, user, fields }) => {
    need(user, 'Create Contract')
    const customer = find(company.customers, fields.customer)
    const lines = readLines(company, fields.productDetails)
    if (lines.length === 0) throw new Refusal('请选择产品')
    const contract = {
      id: company.nextId(),
      customer: customer.id,
      amount: Number(fields.amount) || 0,
      allotTo: user.id,
      status: 'pending',
      createdAt: timeText(company.now()),
      lines,
      ...readContract(company, fields),
    }
    company.contracts.push(contract)
    for (const { id } of company.users.filter(({ authority }) => authority === 'admin')) {
      tell(company, id, `${user.realName}提交的合同“${contract.name}”等待您审核。`)
    }
    return success('合同已提交，等待审核')
  },

  'v1/contract/update': (call) => {
    const contract = openContract(call, call.fields.id)
    Object.assign(contract, readContract(call.company, call.fields, contract), { status: 'pending' })
    return success('合同已提交，等待审核')
  },

  'v1/contract/destroy/': (call) => {
    const contract = openContract(call, call.id)
    removeAll(call.company.contracts, (one) => one === contract)
    for (const rows of [call.company.contractRecords, call.company.invoices] as { contract: number }[][]) {
      removeAll(rows, (row) => row.contract === contract.id)
    }
    return success('删除成功')
  },

  'v1/contract/updateAudit': ({ company, user, fields }) => {
    const contract = find(company.contracts, fields.id)
    if (user.authority !== 'admin') throw new Refusal('您没有审核合同的权限')
    if (contract.status !== 'pending') throw new Refusal('该合同已审核')
    const isPassed = fields.finding === '1'
    contract.status = isPassed ? 'pass' : 'failed'
    tell(
      company,
      contract.allotTo,
      `合同“${contract.name}”${isPassed ? '审核通过' : '未通过审核'}：${textOf(fields.opinion)}`,
    )
    return success('审核成功')
  },

  'v1/contract/updateAssign': ({ company, user, fields }) => {
    need(user, 'Distribute Contract')
    const seller = find(company.users, fields.allotTo)
    const contracts = listOf(fields.ids).map((id) => find(company.contracts, id))
    for (const contract of contracts) contract.allotTo = seller.id
    tell(company, seller.id, `有${contracts.length}份合同分配给您。`)
    return success(`已分配给${seller.realName}`)
  },

  'v1/contractRecord/record': ({ company, user, fields }) => {
    const contract = Number(textOf(fields.contract))
    const rows = company.contractRecords.filter((record) =>
      contract ? record.contract === contract : isInCharge(user, record.user),
    )
    const contractOf = (record: ContractRecord) => find(company.contracts, record.contract)
    const customerName = (record: ContractRecord) => find(company.customers, contractOf(record).customer).name
    return answerList(fields, rows, {
      search: ['name', (record) => [contractOf(record).name, contractOf(record).code, customerName(record)]],
      filters: { actor: (record, value) => record.user === Number(value) },
      sorts: { recordDate: ({ date }) => date },
      show: (record) => {
        const { statusName, ...colours } = statusKeys(contractStates, contractOf(record).status)
        const actor = userName(company, record.user)
        return {
          id: record.id,
          company_id: 1,
          customer: String(contractOf(record).customer),
          contractStatus: statusName,
          ...colours,
          avatarTitle: actor.slice(-2),
          actor,
          recordContent: record.content,
          customerName: customerName(record),
          recordDate: minuteOf(record.date),
        }
      },
    })
  },

  'v1/contractRecord/store': ({ company, user, fields }) => {
    need(user, 'Create Record Contract')
    const contract = find(company.contracts, fields.id)
    const content = textOf(fields.recordContent)
    if (!content) throw new Refusal('请填写跟进内容')
    const date = readTime(textOf(fields.date))
    company.contractRecords.push({ id: company.nextId(), contract: contract.id, user: user.id, content, date })
    return success('跟进成功')
  },

  'v1/contract/trades': ({ company, fields }) => {
    const contract = find(company.contracts, fields.contract)
    const customerName = find(company.customers, contract.customer).name
    return answerList(
      fields,
      company.payments.filter((payment) => payment.contract === contract.id),
      {
        show: ({ kind, money: paid, date }) => ({
          customerName,
          depositorName: customerName,
          typeName: kind,
          money: money(paid),
          date: minuteOf(date),
        }),
      },
    )
  },

  'v1/cash/invoice/uploadFile': async ({ company, file, link }) => {
    if (!isPicture(file)) return { success: false, message: wantsPicture }
    const pathname = await keepUpload(company, file)
    const url = link(pathname)
    const { name, size, type } = file
    return { success: true, name, pathname, url, imgURL: url, size, type: type.replace('image/', '') }
  },
}

const isMine = (user: User, { signedBy, allotTo }: Contract) => isInCharge(user, allotTo) || user.id === signedBy

export const isApproved = ({ status }: Contract) => status !== 'pending' && status !== 'failed'

/** Until work on it begins, a contract may be changed, which then wants another approval, or deleted. */
const isOpen = (contract: Contract) => !isApproved(contract) || contract.status === 'pass'

function openContract({ company, user }: Call, id: unknown) {
  const contract = find(company.contracts, id)
  needCharge(user, contract.allotTo)
  if (!isOpen(contract)) throw new Refusal('合同已开始执行，不能再修改或删除')
  return contract
}

function readContract(company: Company, fields: Fields, self?: Contract) {
  const code = textOf(fields.code)
  if (company.contracts.some((one) => one !== self && one.code === code)) throw new Refusal(`合同编号${code}已存在`)
  // With nothing but its attachments changed, a contract comes back as it was sent: its own fields in a map.
  const custom = { ...fields, ...mapOf(fields.custom) }
  const files = Array.isArray(fields.contractFile) ? fields.contractFile.map(mapOf) : []
  return {
    code,
    name: textOf(fields.name),
    signedBy: find(company.users, fields.signedBy).id,
    signedDate: dayOf(readTime(textOf(fields.signedDate))),
    begin: dayOf(readTime(textOf(fields.begin))),
    end: dayOf(readTime(textOf(fields.end))),
    custom: readCustom('contract', custom),
    files,
  }
}

function readLines(company: Company, details: Field | undefined): ProductLine[] {
  if (!Array.isArray(details)) return []
  return details.map(mapOf).map(({ item, models, saleNum, salePrice }) => ({
    id: company.nextId(),
    product: find(company.products, item).id,
    spec: Number(models) || 0,
    amount: Number(saleNum),
    price: Number(salePrice),
  }))
}

function tell({ messages, nextId, now }: Company, user: number, content: string) {
  messages.push({ id: nextId(), user, content, createdAt: timeText(now()), isRead: false })
}

function contractList(call: Call, belongs: (contract: Contract) => boolean) {
  const { company, fields, user } = call
  const customerName = ({ customer }: Contract) => find(company.customers, customer).name
  const recordDates = new Map(company.contractRecords.map(({ contract, date }) => [contract, date]))
  const lastRecord = ({ id }: Contract) => recordDates.get(id) ?? ''
  return answerList(fields, company.contracts.filter(belongs), {
    search: ['name', (contract) => [contract.name, contract.code, customerName(contract)]],
    filters: {
      // Whoever comes from a menu names no customer.
      customer: ({ customer }, value) => value === '0' || customer === Number(value),
      signedBy: ({ signedBy }, value) => signedBy === Number(value),
      allotTo: ({ allotTo }, value) => allotTo === Number(value),
      status: ({ status }, value) => status === value,
    },
    periods: {
      signedDate: ({ signedDate }) => signedDate,
      recordDate: lastRecord,
      date: ({ createdAt }) => createdAt,
    },
    sorts: {
      signedDate: ({ signedDate }) => signedDate,
      recordDate: lastRecord,
      begin: ({ begin }) => begin,
      end: ({ end }) => end,
    },
    show: (contract) => {
      const returned = paymentState(company, contract)
      return {
        id: contract.id,
        customer: contract.customer,
        customerName: customerName(contract),
        name: contract.name,
        code: contract.code,
        amount: contract.amount,
        begin: contract.begin,
        end: contract.end,
        allotTo: userName(company, contract.allotTo),
        signedBy: userName(company, contract.signedBy),
        signedDate: contract.signedDate,
        ...statusKeys(contractStates, contract.status),
        returnName: returned.label,
        returnColor: returned.color,
        returnBackground: returned.background,
        canEdit: isOpen(contract) && isInCharge(user, contract.allotTo),
        // Its form can ask for the whole amount only.
        canInvoice:
          isApproved(contract) && invoicedFor(company, contract) === 0 && mayDo(user, 'Create CustomerInvoice'),
      }
    },
  })
}

const paidFor = ({ payments }: Company, { id }: Contract) =>
  cents(payments.filter(({ contract }) => contract === id).reduce((sum, payment) => sum + payment.money, 0))

export const invoicedFor = ({ invoices }: Company, { id }: Contract) =>
  cents(invoices.filter(({ contract }) => contract === id).reduce((sum, invoice) => sum + invoice.money, 0))

function paymentState(company: Company, contract: Contract) {
  const paid = paidFor(company, contract)
  return stateOf(paymentStates, paid === 0 ? 'none' : paid < contract.amount ? 'part' : 'full')
}

function contractDetail({ company, user, link }: Call, contract: Contract, customItems: readonly object[]) {
  const actual = paidFor(company, contract)
  const percent = contract.amount > 0 ? Math.round((actual / contract.amount) * 10_000) / 10_000 : 0
  const canChange = isOpen(contract) && isInCharge(user, contract.allotTo)
  return {
    id: contract.id,
    code: contract.code,
    name: contract.name,
    customer: contract.customer,
    customerName: find(company.customers, contract.customer).name,
    signedBy: contract.signedBy,
    signedByName: userName(company, contract.signedBy),
    ...statusKeys(contractStates, contract.status),
    returnName: paymentState(company, contract).label,
    signedDate: contract.signedDate,
    begin: contract.begin,
    end: contract.end,
    amount: contract.amount,
    cost: cents(contract.amount * 0.62),
    actual,
    balance: cents(contract.amount - actual),
    percent,
    percentData: [
      { title: '已收款', percent },
      { title: '未收款', percent: Math.round((1 - percent) * 10_000) / 10_000 },
    ],
    customItems,
    custom: {
      ...formValues('contract', contract.custom),
      ...(contract.files.length > 0 && { contractFile: contract.files.map((file) => showFile(link, file)) }),
    },
    canAudit: contract.status === 'pending' && user.authority === 'admin',
    canRecord: mayDo(user, 'Create Record Contract'),
    canEdit: canChange,
    canDelete: canChange,
  }
}

/** An attachment with the addresses under which it can be seen. */
function showFile(link: Call['link'], file: Fields) {
  const url = link(textOf(file.pathname))
  return file.pathname ? { ...file, url, imgUrl: url, downloadURL: url } : file
}

/** The further rows of a contract: headings, a state with a dot, a badge, and plain texts. */
function contractRows({ company }: Call, contract: Contract, custom: readonly { label: string; text: string }[]) {
  const { statusName, statusColor } = statusKeys(contractStates, contract.status)
  const returned = paymentState(company, contract)
  return [
    { label: '', text: '基本信息', widgetType: 9 },
    { label: '状态', text: statusName, widgetType: 1, color: statusColor },
    { label: '收款', text: returned.label, widgetType: 2, color: returned.color, background: returned.background },
    { label: '开始时间', text: contract.begin, widgetType: 0 },
    { label: '结束时间', text: contract.end, widgetType: 0 },
    { label: '', text: '其他信息', widgetType: 9 },
    ...custom.map(({ label, text }) => ({ label, text, widgetType: 0 })),
  ]
}

/** A product line as a contract shows it, all in texts. */
export function showLine({ products }: Company, link: Call['link'], line: ProductLine) {
  const product = find(products, line.product)
  const spec = product.specs.find(({ id }) => id === line.spec)
  return {
    code: product.code,
    specCode: spec?.code ?? '',
    productName: product.name,
    specification: spec?.name ?? '',
    price: money(product.price),
    specPrice: money(line.price),
    amount: String(line.amount),
    money: money(line.amount * line.price),
    showImage: link(`/files/product/${product.id}.svg`),
  }
}
