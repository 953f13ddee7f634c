import { getSale, getSaleOrder } from '../../../../api/sales'
import { Picture } from '../../../../components/pictures/picture'
import { BottomBar } from '../../../../components/record_page/bottom_bar'
import { CustomerRow } from '../../../../components/record_page/customer_row'
import { CustomFields } from '../../../../components/record_page/label_rows'
import { type RecordState, recordPage } from '../../../../components/record_page/record_page'
import { Lifecycle } from '../../../../framework/action'
import { type Context, effectOf } from '../../../../framework/component'
import { Slot } from '../../../../framework/view'
import { isMap } from '../../../../model/record'
import type { Sales } from '../../../../model/sales'
import { orderOperations } from './operations'
import styles from './page.module.css'
import { partsOf } from './parts'
import { initTabs, slots } from './tabs'

/** An order with what was sent of it and what has to be bought for it. */
export const SecondPage = recordPage('SaleDetail', {
  title: '订单详情',
  initState: initTabs,
  slots,
  load: getSale,
  buildEffect: effectOf<RecordState<Sales>>((on) => on(Lifecycle.init, askForLines)),
  view: (sale: Sales, { context }) => <Summary sale={sale} context={context} />,
  isFloating: true,
  isRebuilt: true,
  tabs: () => ({
    商品订单: () => <Slot of={slots.商品订单} />,
    发货订单: () => <Slot of={slots.发货订单} />,
    采购需求: () => <Slot of={slots.采购需求} />,
    其他信息: ({ custom = [] }) => <CustomFields custom={custom.filter(isMap)} />,
  }),
  bottom: (sale, { context }) => <Bottom sale={sale} context={context} />,
})

/** The server expects to be asked for the lines along with the order, though their tab asks by itself. */
async function askForLines(context: Context<RecordState<Sales>>): Promise<void> {
  if (context.state.id > 0) await getSaleOrder(context, partsOf(context.state))
}

interface Props {
  readonly sale: Sales
  readonly context: Context<RecordState<Sales>>
}

const Summary = ({ sale, context }: Props) => (
  <div className={styles.summary}>
    <h2>
      <Picture name="assets/images/contract/hetong.png" size={30} />
      {sale.orderNo}
    </h2>
    <p>
      <span>
        状态： {sale.status}
        <br />
        交付日期： {sale.finishedDate}
        <br />
        下单日期： {sale.createdAt}
      </span>
    </p>
    <hr />
    <CustomerRow context={context} id={sale.customerId ?? 0} name={sale.customer ?? ''} />
    <h2>
      <Picture name="assets/images/contract/money.png" size={30} />
      金额信息
    </h2>
    <p>
      <span>
        总金额：<strong>{sale.money}</strong>
      </span>
    </p>
  </div>
)

function Bottom({ sale, context }: Props) {
  const { id } = context.state
  const isSent = sale.status === '已发货' || sale.status === '已完成'
  return (
    <BottomBar
      items={[
        sale.canDistribution && {
          text: '配货',
          icon: <Picture name="assets/images/sale/distribution.png" tinted />,
          disabled: isSent,
          onTap: () => context.navigator.replace('distribution', { id }),
        },
        {
          text: '采购',
          icon: <Picture name="assets/images/sale/purchase.png" tinted />,
          disabled: isSent,
          onTap: () => context.navigator.replace('purchase', { id }),
        },
        orderOperations(context),
      ]}
    />
  )
}
