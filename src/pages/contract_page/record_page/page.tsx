import { getMyRecordList, storeContractRecord } from '../../../api/contract'
import { isAt } from '../../../common/dates'
import { exactTime, lines, printed } from '../../../components/form_builder/fields'
import { formPage } from '../../../components/form_page/form_page'
import type { ContractDating } from '../../../model/contract'
import { text } from '../../../model/record'
import { clock } from '../../../platform/clock'
import { ofContract } from '../component/of_contract'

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
  traces: {
    list: (context, { detail }) => getMyRecordList(context, ofContract({ id: detail.id })),
    isSent: (one: ContractDating, { recordContent, date }) =>
      one.recordContent === recordContent && isAt(one.recordDate, date),
    stored: '跟进记录已保存，再次提交会新增一条',
  },
  save: (context, values, { once, detail: { id, customer } }) =>
    once(values, () => storeContractRecord(context, { ...values, id, customer })),
})
