import { getDeliverOrder, getPurchaseDemand, getSaleOrder } from '../../../../api/sales'
import { cssColor } from '../../../../common/colors'
import { type CardProps, listPart } from '../../../../components/list/list_part'
import type { ListRequest } from '../../../../components/list/paging'
import { ProductBlock } from '../../../../components/product_block/product_block'
import { slotsOf } from '../../../../framework/component'
import type { Arguments } from '../../../../framework/navigator'
import { type JsonMap, mapsIn, shown } from '../../../../model/record'
import type { OrderProder } from '../../../../model/sales'
import { demandsOf, partsOf } from './parts'
import styles from './tabs.module.css'

/** A first page without rows takes none away that were there. */
const keepsRows =
  (request: ListRequest<JsonMap>): ListRequest<JsonMap> =>
  async (context, fields) => {
    const answer = await request(context, fields)
    const isEmpty = answer.lists?.length === 0 && fields.page === '1'
    return isEmpty ? { ...answer, lists: context.state.lists } : answer
  }

const saleOrder = listPart('SaleOrder', {
  request: getSaleOrder,
  fields: partsOf,
  loads: 'shown',
  card: LineCard,
})

const deliverOrder = listPart('DeliverOrder', {
  request: keepsRows(getDeliverOrder),
  fields: partsOf,
  loads: 'shown',
  card: DeliveryCard,
})

const purchaseDemand = listPart('PurchaseDemand', {
  request: keepsRows(getPurchaseDemand),
  fields: demandsOf,
  loads: 'shown',
  card: DemandCard,
})

export const initTabs = (args: Arguments) => ({
  saleOrderState: saleOrder.initState(args),
  deliverOrderState: deliverOrder.initState(args),
  purchaseDemandState: purchaseDemand.initState(args),
})

const { slot, field } = slotsOf<ReturnType<typeof initTabs>>()

export const slots = {
  商品订单: slot(saleOrder.component, field('saleOrderState')),
  发货订单: slot(deliverOrder.component, field('deliverOrderState')),
  采购需求: slot(purchaseDemand.component, field('purchaseDemandState')),
}

/** A line of the order. One without an identifier is none. */
function LineCard({ item: { id, showImage, product, code, price, amount } }: CardProps<OrderProder>) {
  return (
    id !== 0 && (
      <article className={styles.line}>
        <ProductBlock image={showImage} name={product} price={price} extra={`×  ${shown(amount)}`}>
          <span>编号:{code}</span>
        </ProductBlock>
      </article>
    )
  )
}

/** What was sent at one time. */
function DeliveryCard({ item }: CardProps<JsonMap>) {
  return (
    <article className={styles.delivery}>
      <h3>SO.{shown(item.batchNo)}</h3>
      <p>
        快递名称： {shown(item.express)}
        <br />
        快递单号： {shown(item.waybill)}
        <br />
        合计金额： {shown(item.money)}
      </p>
      {mapsIn(item, 'children').map(({ showImage, product, price, amount }, index) => (
        <ProductBlock key={index} image={showImage} name={shown(product)} price={price} extra={`×  ${shown(amount)}`} />
      ))}
    </article>
  )
}

/** What has to be bought for the order. */
function DemandCard({ item }: CardProps<JsonMap>) {
  const { id, showImage, name, spec, orderNo, finishedDate, status, statusColor } = item
  return (
    id !== 0 && (
      <article className={styles.line}>
        <ProductBlock
          image={showImage}
          name={shown(name)}
          foot={shown(finishedDate) && `交付日期:${shown(finishedDate)}`}
          extra={<span style={{ color: cssColor(shown(statusColor), 'inherit') }}>{shown(status)}</span>}
        >
          {shown(spec) && <span>规格:{shown(spec)}</span>}
          <span>{shown(orderNo)}</span>
        </ProductBlock>
      </article>
    )
  )
}
