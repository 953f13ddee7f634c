import { getMyContracts, getMyDetail } from '../../src/api/contract'
import { PageFrame } from '../../src/components/common_detail_edit/page_frame'
import { page } from '../../src/framework/component'
import { Slot } from '../../src/framework/view'
import { integer } from '../../src/model/record'
import { Refusal } from '../../src/model/refusal'
import { initTabs, slots } from '../../src/pages/contract_page/detail_page/tabs'
import { PageController } from '../../src/toolkit/pager/page_controller'
import { PinnedTabs } from '../../src/toolkit/tabs/pinned_tabs'
import { context, signIn, stage } from '../stage'

// What else belongs to a contract. The address may name one: `id=17`.
const tabs = {
  详情: slots.detail_component,
  收款: slots.trade_component,
  发票: slots.invoice_component,
}

await signIn()

async function findContract() {
  const named = Number(new URLSearchParams(location.search).get('id'))
  const { lists } = await getMyContracts(context, { status: 'normal', page: '1', pageSize: '1' })
  const found = await getMyDetail(context, named || lists![0].id)
  if (!found || found instanceof Refusal) throw new Error('There is no such contract')
  return found
}

const record = await findContract()
const args = { id: integer(record.data, 'id'), canInvoice: true }

export default stage(
  page({
    initState: () => ({ ...initTabs(args), record, controller: new PageController() }),
    slots: slots as never,
    buildView: ({ state, context }) => (
      <PageFrame context={context} title="合同">
        <PinnedTabs controller={state.controller} titles={Object.keys(tabs)}>
          {(tab) => <Slot of={Object.values(tabs)[tab]} />}
        </PinnedTabs>
      </PageFrame>
    ),
  }),
)
