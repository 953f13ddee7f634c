import type { Context } from '../../framework/component'
import type { Customer } from '../../model/customer'
import { CustomerCardAction } from './action'
import styles from './customer_name.module.css'

interface Props {
  readonly customer: Customer
  /** How many lines a long name may take; as many as it needs unless given. */
  readonly lines?: number
  readonly dispatch: Context['dispatch']
}

/** The name on a card. A tap anywhere on the card, but for its other buttons, opens the customer. */
export const CustomerName = ({ customer, lines, dispatch }: Props) => (
  <button type="button" className={styles.name} onClick={() => dispatch(CustomerCardAction.itemTap(customer))}>
    <span style={{ WebkitLineClamp: lines }}>{customer.name}</span>
  </button>
)
