import { customFieldsOf } from './custom'
import { textOf } from './form'
import type { Call, Operations } from './operation'
import type { User } from './records'
import { mayDo } from './rights'
import { isSalesperson } from './sample/people'
import { customerStates, orderStates, settlementTerms, signedStates, taxTerms } from './states'

const configs: Readonly<Record<string, readonly { label: string; value: string }[]>> = {
  'customer/statusList': customerStates,
  'customer/signStatusList': signedStates,
  'porder/orderStatusList': orderStates,
  'order/taxed': taxTerms,
  'order/settlement': settlementTerms,
}

/** The choices and fields that forms and filters offer. */
export const settingsOperations: Operations = {
  'v1/system/config/getConfigs': ({ fields }) => {
    const name = `${textOf(fields.module)}/${textOf(fields.section)}`
    const options = Object.hasOwn(configs, name) ? configs[name] : []
    return { status: 'success', data: options.map(({ label, value }) => ({ label, value })) }
  },
  'v1/system/custom/getCustoms': ({ fields }) => ({ status: 'success', data: customFieldsOf(textOf(fields.module)) }),

  'v1/auth/user/getSalesman': salespeople,
  'v1/auth/user/getContractSalesman': salespeople,
  'v1/contract/getUsers': salespeople,
  'v1/auth/user/allUsers': ({ company, user }) => ({ users: company.users.map(optionOf), current: [user.id] }),
  'v1/sales/getPermissions/': ({ company, id }) => ({
    status: 'success',
    data: company.users.filter((user) => mayDo(user, id)).map(optionOf),
  }),
}

function salespeople({ company }: Call) {
  return { status: 'success', data: company.users.filter(isSalesperson).map(optionOf) }
}

const optionOf = ({ id, realName }: User) => ({ label: realName, value: id })
