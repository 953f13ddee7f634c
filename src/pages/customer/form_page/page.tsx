import { getClient, getCustoms, getDetail, getStatus, storeCustom, updateCustom } from '../../../api/customer'
import { showAnswer } from '../../../common/answers'
import { CustomerDetailShowAction } from '../../../common/broadcasts'
import { line, mobile, select } from '../../../components/form_builder/fields'
import { buildFormItem } from '../../../components/form_builder/form_item'
import { ownValues } from '../../../components/form_builder/own_values'
import { formPage } from '../../../components/form_page/form_page'
import type { Context } from '../../../framework/component'
import type { Customer } from '../../../model/customer'
import { listQuery } from '../../../model/paged'
import type { JsonMap } from '../../../model/record'
import { whole } from '../../../model/refusal'
import type { Option } from '../../../toolkit/controls/choice'

const choices = async (context: Context) => ({
  states: await getStatus(context, { module: 'customer', section: 'statusList' }),
  customs: await getCustoms(context),
})

const nameField = line('name', '客户名称', 50)
const statusField = (states: readonly Option[]) => select('status', '选择状态', states)

/** Of a place or a branch the server wants the last choice alone. */
const sent = (values: JsonMap) => ({ ...values, ...lastOf(values, 'area'), ...lastOf(values, 'industry') })

function lastOf(values: JsonMap, name: string): JsonMap {
  const path = values[name]
  return Array.isArray(path) ? { [name]: String(path.at(-1) ?? 0) } : {}
}

export const AddCustomerPage = formPage('AddCustomer', {
  title: '新增客户',
  load: async (context) => whole(await choices(context)),
  fields: ({ states, customs }) => [
    nameField,
    line('realname', '联系人', 20),
    mobile('mobile'),
    statusField(states),
    ...customs.map(buildFormItem),
  ],
  overlay: false,
  traces: {
    list: (context, _, sent) => getClient(context, { ...listQuery(), name: sent?.name ?? '' }),
    isSent: ({ name }: Customer, sent) => name === sent.name,
    stored: '客户已保存，请在客户详情中修改',
  },
  save: (context, values, { once }) => once(values, () => storeCustom(context, sent(values))),
})

export const EditCustomerPage = formPage('EditCustomer', {
  title: '编辑客户',
  needs: 'id',
  load: async (context, { id }) => whole({ ...(await choices(context)), detail: await getDetail(context, id) }),
  initial: ({ detail: { ddCustom, name, status } }) => ({ ...ownValues(ddCustom), name, status }),
  fields: ({ states, customs, detail }) => [
    nameField,
    statusField(withPresent(states, detail)),
    ...customs.map(buildFormItem),
  ],
  untouched: 'close',
  async save(context, values, { id }) {
    const answer = await updateCustom(context, { ...sent(values), id })
    return answer ?? (context.isOpen ? '请完善信息' : undefined) // Who has left the form has nothing to complete.
  },
  saved(answer, context) {
    context.broadcast(CustomerDetailShowAction.refresh())
    showAnswer(answer)
  },
})

/** A customer under contract has a status that is no choice here, and keeps it. */
function withPresent(states: readonly Option[], { status, statusName }: JsonMap) {
  const isChoice = !status || states.some(({ value }) => String(value) === String(status))
  return isChoice ? states : [...states, { value: status, label: String(statusName ?? status) }]
}
