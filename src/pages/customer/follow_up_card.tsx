import type { CustomerDating } from '../../model/customer_dating'
import styles from './follow_up_card.module.css'

interface Props {
  readonly dating: CustomerDating
  /** Whom it was about. */
  readonly subject: string
}

/** A note of a visit or call. */
export const FollowUpCard = ({ dating, subject }: Props) => (
  <article className={styles.record}>
    <span className={styles.badge}>{dating.sub}</span>
    <div className={styles.head}>
      <b>{dating.realname}</b>
      <time>{dating.createdDate}</time>
    </div>
    <div className={styles.customer}>
      <span>{subject}</span>
      <i>|</i>
      <span>{dating.customerStatus}</span>
    </div>
    <p>{dating.desc}</p>
  </article>
)
