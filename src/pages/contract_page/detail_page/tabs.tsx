import type { getMyDetail } from '../../../api/contract'
import type { RecordState } from '../../../components/record_page/record_page'
import { slotsOf } from '../../../framework/component'
import type { Arguments } from '../../../framework/navigator'
import type { Refusal } from '../../../model/refusal'
import { contractDatings } from '../component/dating'
import { contractFacts, contractInvoices, contractTrades } from './records'

export type ContractRecord = Exclude<Awaited<ReturnType<typeof getMyDetail>>, Refusal | undefined>

export const initTabs = (args: Arguments) => ({
  contractDatingState: contractDatings.initState(args),
  detailState: contractFacts.initState(args),
  tradeState: contractTrades.initState(args),
  invoiceState: contractInvoices.initState(args),
})

export type ContractDetailState = RecordState<ContractRecord> & ReturnType<typeof initTabs>

const { slot, field } = slotsOf<ContractDetailState>()

/** All that can be shown of a contract. The page shows the first; the others wait for a place of their own. */
export const slots = {
  dating_component: slot(contractDatings.component, field('contractDatingState')),
  detail_component: slot(contractFacts.component, {
    ...field('detailState'),
    get: ({ detailState, record }) => ({ ...detailState, items: record?.module ?? detailState.items }),
  }),
  trade_component: slot(contractTrades.component, field('tradeState')),
  invoice_component: slot(contractInvoices.component, {
    ...field('invoiceState'),
    get: ({ invoiceState, record }) => ({ ...invoiceState, detail: record?.data ?? invoiceState.detail }),
  }),
}
