import type { Customer } from '../../model/customer'
import styles from './customer_name.module.css'

interface Props {
  readonly customer: Customer
  /** How many lines a long name may take; as many as it needs unless given. */
  readonly lines?: number
  readonly open: () => void
}

/** The name on a card. A tap anywhere on the card, but for its other buttons, opens the customer. */
export const CustomerName = ({ customer, lines, open }: Props) => (
  <button type="button" className={styles.name} onClick={open}>
    <span style={{ WebkitLineClamp: lines }}>{customer.name}</span>
  </button>
)
