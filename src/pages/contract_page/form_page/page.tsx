import { editContract, getCustoms, getMyContracts, getMyDetail, getMyUsers, storeContract } from '../../../api/contract'
import { dateText, dateTimeText, savedDate } from '../../../common/dates'
import { realText } from '../../../common/numbers'
import { ChosenCustomer, ChosenProducts } from '../../../components/chosen/chosen_rows'
import { CommonSelect } from '../../../components/common_select/common_select'
import { day, field, line, printed } from '../../../components/form_builder/fields'
import { buildFormItem } from '../../../components/form_builder/form_item'
import { ownValues } from '../../../components/form_builder/own_values'
import { formPage } from '../../../components/form_page/form_page'
import { isUploading, PhotoPickerTool } from '../../../components/photo/photo_picker_tool'
import type { Context } from '../../../framework/component'
import type { Contract } from '../../../model/contract'
import { listQuery } from '../../../model/paged'
import { type JsonMap, mapIn, mapsIn, number, text } from '../../../model/record'
import { Refusal, whole } from '../../../model/refusal'
import { clock } from '../../../platform/clock'
import { checkCustomer, checkProducts } from '../../../saleGlobal_store/checks'
import { moneyOf } from '../../../saleGlobal_store/chosen_lines'
import { type SaleGlobalState, SaleGlobalStore } from '../../../saleGlobal_store/store'
import type { Option } from '../../../toolkit/controls/choice'
import { pattern } from '../../../toolkit/form/checks'
import { digitsOnly } from '../../../toolkit/form/text_edit'
import { FollowChoice } from './follow_choice'

const { saleStore } = SaleGlobalStore
const month = 30 * 24 * 60 * 60 * 1000

interface Choices {
  readonly users: readonly Option[]
  /** The fields that the company has added to its contracts. */
  readonly customs: readonly JsonMap[]
}

/** A new contract for a signed customer. The customer and the products are chosen on screens of their own. */
export const ContractAddPage = formPage('ContractAdd', {
  title: '新增合同',
  init: () => saleStore.reset(),
  async load(context) {
    const [signers, customs] = await Promise.all([getMyUsers(context), getCustoms(context)])
    const found = whole({ signers, customs })
    if (!found || found instanceof Refusal) return found
    const { users, current } = found.signers
    return current && { users, signer: current[0], customs: found.customs }
  },
  initial({ signer }) {
    const now = new Date(clock.now())
    return {
      amount: realText(0),
      code: dateTimeText(now).replace(/\D/g, '').slice(0, 14),
      signedBy: signer,
      signedDate: now,
      begin: now,
      end: new Date(now.getTime() + month),
    }
  },
  fields: (loaded) => [
    <ChosenCustomer key="customer" label="客户名称" type="signing" />,
    <ChosenProducts key="products" label="合同产品" />,
    line('name', '合同名称', 100, { missing: '请填写名合同称' }),
    codeField,
    line('amount', '合同金额', 12, { inputMode: 'decimal', checks: [money] }),
    <FollowChoice key="customerName" field="name" text={({ chooseCustomer }) => text(chooseCustomer, 'name')} />,
    <FollowChoice key="moneyCount" field="amount" text={({ moneyCount }) => realText(moneyCount)} replacesTyped />,
    ...signingFields(loaded, '日期'),
  ],
  before: (values, { loaded }) => checkCustomer() ?? checkProducts() ?? checkFiles(values, loaded),
  after: (values, { chosen }) =>
    checkTerm(values, '开始时间不能大于结束时间') ?? (soldLines(chosen).length === 0 ? '请选择产品' : undefined),
  traces: {
    list: (context, _, sent) => getMyContracts(context, { ...listQuery(), name: sent?.code ?? '' }),
    isSent: ({ code, name, customer, amount }: Contract, sent) =>
      code === sent.code && name === sent.name && customer === Number(sent.customer) && amount === Number(sent.amount),
    stored: '合同已保存，请在合同详情中修改',
  },
  save(context, values, { once, chosen }) {
    const contract = {
      ...values,
      customer: chosen.chooseCustomer.id,
      productDetails: soldLines(chosen).map((sold) => ({
        item: sold.product_id,
        models: sold.id ?? null,
        amount: moneyOf(sold) || 0,
        saleNum: sold.n,
        salePrice: sold.price,
      })),
    }
    return once(contract, () => storeContract(context, contract))
  },
})

/** A changed contract. Its customer, its products and its amount stay. */
export const ContractEditPage = formPage('ContractEdit', {
  title: '编辑合同',
  needs: 'id',
  load: loadContract,
  initial({ detail }) {
    const now = clock.now()
    const dayOf = (key: string, otherwise = now) => savedDate(detail[key]) ?? new Date(otherwise)
    return {
      ...ownValues(detail.custom),
      name: text(detail, 'name'),
      code: text(detail, 'code'),
      signedBy: detail.signedBy,
      signedDate: dayOf('signedDate'),
      begin: dayOf('begin'),
      end: dayOf('end', now + month),
    }
  },
  fields: (loaded) => [
    printed('客户名称', text(loaded.detail, 'customerName')),
    line('name', '合同名称', 100),
    codeField,
    ...signingFields(loaded, '时间'),
  ],
  before: (values, { loaded }) => checkFiles(values, loaded),
  // New attachments alone leave the dates as they came.
  after: (values, { edited }) => (hasNewFilesOnly(edited) ? undefined : checkTerm(values, '起始日期不能大于结束日期')),
  untouched: 'close',
  async save(context, values, { id, edited, loaded: { detail } }) {
    const saved = mapIn(detail, 'custom')
    const { contractFile = saved.contractFile } = values
    if (!hasNewFilesOnly(edited)) return editContract(context, { ...values, id, contractFile })
    // A picture that was refused changes nothing, and a contract sent in vain would have to be approved again.
    const isSame = JSON.stringify(mapsIn(values, 'contractFile')) === JSON.stringify(mapsIn(saved, 'contractFile'))
    if (isSame) return void context.navigator.close()
    const custom = { ...ownValues(saved), contractFile }
    return editContract(context, { ...detail, custom, id, contractFile })
  },
})

const hasNewFilesOnly = (edited: readonly string[]) => edited.every((name) => name === 'contractFile')

async function loadContract(context: Context, { id }: { readonly id: number }) {
  const [found, signers, customs] = await Promise.all([
    getMyDetail(context, id),
    getMyUsers(context),
    getCustoms(context),
  ])
  const parts = whole({ found, signers, customs })
  return parts && 'found' in parts ? { ...parts, detail: parts.found.data, users: parts.signers.users } : parts
}

const codeField = line('code', '合同编号', 30, { inputMode: 'numeric', filter: digitsOnly })

const money = pattern(/^\d+\.?\d{0,2}$/, '合同金额格式不正确')

const isFileField = (custom: JsonMap) => mapIn(custom, 'formBinderProps').name === 'contractFile'

/** Who signed when, for how long it holds, what the company wants to know, and the attachments if it wants any. */
function signingFields({ users, customs }: Choices, word: string) {
  return [
    field('signedBy', <CommonSelect options={users} labelText="签署人" hintText="选择签署人" />, {
      missing: '请选择签署人',
    }),
    day('signedDate', '签署日期'),
    day('begin', '起始日期', { missing: `请选择起始${word}` }),
    day('end', '结束日期', { missing: `请选择结束${word}` }),
    ...customs.filter((custom) => !isFileField(custom)).map(buildFormItem),
    customs.some(isFileField) && field('contractFile', <PhotoPickerTool />),
  ]
}

function checkFiles(values: JsonMap, { customs }: Choices) {
  const files = mapsIn(values, 'contractFile')
  const isRequired = customs.some((custom) => isFileField(custom) && mapIn(custom, 'formBinderProps').required === true)
  if (isRequired && files.length === 0) return '请选择附件'
  return isUploading(files) ? '附件正在上传，请稍候' : undefined
}

/** Days are compared: a date that was left as it was carries the time of day. */
const checkTerm = ({ begin, end }: JsonMap, complaint: string) =>
  begin instanceof Date && end instanceof Date && dateText(begin) > dateText(end) ? complaint : undefined

const soldLines = ({ chooseProductSpecs }: SaleGlobalState) =>
  chooseProductSpecs.filter((line) => number(line, 'n') > 0)
