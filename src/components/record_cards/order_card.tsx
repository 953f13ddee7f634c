import type { Sales } from '../../model/sales'
import styles from './cards.module.css'
import { Status } from './status'
import { TapCard } from './tap_card'

interface Props {
  readonly order: Sales
  readonly onTap: () => void
}

export const OrderCard = ({ order, onTap }: Props) => (
  <TapCard className={styles.card} onTap={onTap}>
    <span className={styles.number}>{order.orderNo}</span>
    <span className={styles.parties}>
      <span className={styles.line}>{order.assignedTo}负责</span>|<span className={styles.line}>{order.customer}</span>
    </span>
    <span>交付日期: {order.finishedDate}</span>
    <span className={styles.foot}>
      {order.money}元
      <Status text={order.status} color={order.statusColor} background={order.statusBackground} isFramed />
    </span>
  </TapCard>
)
