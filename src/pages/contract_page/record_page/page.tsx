import { storeContractRecord } from '../../../api/contract'
import { exactTime, lines, printed } from '../../../components/form_builder/fields'
import { formPage } from '../../../components/form_page/form_page'
import { text } from '../../../model/record'
import { clock } from '../../../platform/clock'

const shown = { name: '合同名称', code: '合同编号', customerName: '客户名称' }

/** What was done about a contract, and when. */
export const ContractRecordPage = formPage('ContractRecord', {
  title: '新增跟进',
  needs: 'detail',
  initial: () => ({ date: new Date(clock.now()) }),
  fields: ({ detail }) => [
    ...Object.entries(shown).map(([key, label]) => printed(label, text(detail, key))),
    exactTime('date', '跟进时间'),
    lines('recordContent', '跟进内容', 200, { enterKeyHint: 'done' }),
  ],
  save: (context, values, { detail: { id, customer } }) => storeContractRecord(context, { ...values, id, customer }),
})
