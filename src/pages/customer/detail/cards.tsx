import type { CardProps } from '../../../components/list/list_part'
import { TapCard } from '../../../components/record_cards/tap_card'
import type { Invoice } from '../../../model/invoice'
import type { Trip } from '../../../model/office'
import { type JsonMap, shown } from '../../../model/record'
import styles from './cards.module.css'

export const VisitCard = ({ item, open }: CardProps<Trip>) => (
  <TapCard className={styles.visit} onTap={open}>
    <span>事由:{item.name}</span>
    <span>地点:{item.from}</span>
    <span className={styles.times}>
      <time>开始时间: {item.begin}</time>
      <time>结束时间: {item.end}</time>
    </span>
  </TapCard>
)

export const OwnField = ({ item: { title, selectValue, value } }: CardProps<JsonMap>) => (
  <p className={styles.field}>
    <span>{shown(title)}:</span>
    <span>{shown(selectValue) || shown(value)}</span>
  </p>
)

export const InvoiceCard = ({ item }: CardProps<Invoice>) => (
  <article className={styles.invoice}>
    <h3>{item.invoiceTitle}</h3>
    <p>
      <span>{item.status}</span> | <span>{item.taxNumber}</span>
    </p>
    <p>
      {item.invoiceType} | {item.type}
    </p>
    <p>快递公司:{item.express}</p>
    <p>快递单号:{item.waybill}</p>
    <p>开票时间:{item.drawnDate}</p>
    <strong>￥{item.money}</strong>
  </article>
)
