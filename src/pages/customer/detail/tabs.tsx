import { getContracts, getDatings, getDetail, getMyInvoices, getSales } from '../../../api/customer'
import { getEgressList } from '../../../api/office'
import { CustomerDetailShowAction, SaleAction, TripDatingAction } from '../../../common/broadcasts'
import { toContractDetail, toSaleDetail, toTripDetailed } from '../../../common/routes'
import { type CardProps, listPart } from '../../../components/list/list_part'
import { ContractCard } from '../../../components/record_cards/contract_card'
import { OrderCard } from '../../../components/record_cards/order_card'
import type { RecordState } from '../../../components/record_page/record_page'
import { type Context, slotsOf } from '../../../framework/component'
import type { Arguments } from '../../../framework/navigator'
import type { Contract } from '../../../model/contract'
import { listQuery } from '../../../model/paged'
import type { PagedAnswer } from '../../../model/pagination'
import { type JsonMap, mapsIn } from '../../../model/record'
import { Refusal } from '../../../model/refusal'
import type { Sales } from '../../../model/sales'
import { FollowUpCard } from '../follow_up_card'
import { InvoiceCard, OwnField, VisitCard } from './cards'
import styles from './cards.module.css'

const pageSize = '10'

const followUps = listPart('CustomerDating', {
  request: getDatings,
  fields: ({ id }) => ({ objectType: 'customer', objectID: id, status: 'done', ...listQuery() }),
  card: ({ item }) => <FollowUpCard dating={item} subject={item.account} />,
})

const visits = listPart('TripDating', {
  request: getEgressList,
  fields: ({ id }) => ({ customer_id: id, pageSize }),
  refresh: TripDatingAction.refreshList,
  card: VisitCard,
  open: (context, { id }) => toTripDetailed(context, id),
})

/** What the company wants to know of its customers comes all at once. */
async function getOwnFields(context: Context, { id }: JsonMap): Promise<PagedAnswer<JsonMap>> {
  const customer = await getDetail(context, Number(id))
  if (!customer || customer instanceof Refusal) return {}
  // Their places tell them apart: what else they hold may be the same in all.
  const lists = mapsIn(customer, 'custom').map(({ title, selectValue, value }) => ({ title, selectValue, value }))
  return { lists, pagination: { page: 0, pageSize: lists.length, total: lists.length } }
}

const ownFields = listPart('CustomerDetailShow', {
  request: getOwnFields,
  fields: ({ id }) => ({ id }),
  refresh: CustomerDetailShowAction.refresh,
  card: OwnField,
  frame: (rows) => <div className={styles.fields}>{rows}</div>,
})

const contracts = listPart('CustomerContracts', {
  request: getContracts,
  fields: ({ id }) => ({ customer: id, pageSize }),
  card: ({ item, open }: CardProps<Contract>) => (
    <ContractCard contract={item} onTap={open}>
      签署人：{item.signedBy}
    </ContractCard>
  ),
  open: (context, contract) => toContractDetail(context, contract, 'contract'),
})

const orders = listPart('CustomerOrders', {
  request: getSales,
  fields: ({ id }) => ({ customer_id: id, pageSize }),
  refresh: SaleAction.refreshList,
  card: ({ item, open }: CardProps<Sales>) => <OrderCard order={item} onTap={open} />,
  open: (context, { id }) => toSaleDetail(context, id),
})

const invoices = listPart('CustomerInvoices', {
  request: getMyInvoices,
  fields: ({ id }) => ({ customerId: id, ...listQuery() }),
  card: InvoiceCard,
})

export const initTabs = (args: Arguments) => ({
  followUps: followUps.initState(args),
  visits: visits.initState(args),
  ownFields: ownFields.initState(args),
  contracts: contracts.initState(args),
  orders: orders.initState(args),
  invoices: invoices.initState(args),
})

/** The customer, and the lists in the tabs. */
export type CustomerState = RecordState<JsonMap> & ReturnType<typeof initTabs>

const { slot, field } = slotsOf<CustomerState>()

export const slots = {
  跟进: slot(followUps.component, field('followUps')),
  拜访: slot(visits.component, field('visits')),
  详情: slot(ownFields.component, field('ownFields')),
  合同: slot(contracts.component, field('contracts')),
  订单: slot(orders.component, field('orders')),
  发票: slot(invoices.component, field('invoices')),
}
