import { getMyRecordList, storeContractRecord } from '../../../api/contract'
import { isAt } from '../../../common/dates'
import { findSent, storeOnce } from '../../../common/store_once'
import { exactTime, lines, printed } from '../../../components/form_builder/fields'
import { formPage } from '../../../components/form_page/form_page'
import type { ContractDating } from '../../../model/contract'
import { type JsonMap, text } from '../../../model/record'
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
  save(context, values, { loaded, detail: { id, customer } }) {
    const record = { ...values, id, customer }
    return storeOnce<JsonMap>(loaded, record, {
      store: () => storeContractRecord(context, record),
      async recover({ recordContent, date }, isChanged) {
        if (isChanged) return false // Nobody can change a stored record, so the new words make another one.
        const records = await getMyRecordList(context, ofContract({ id }))
        const isSent = (one: ContractDating) => one.recordContent === recordContent && isAt(one.recordDate, date)
        return findSent('跟进记录', records, isChanged, isSent)
      },
    })
  },
})
