import type { ReactNode } from 'react'
import { MdAccessTime, MdPerson, MdPhone, MdPlace } from 'react-icons/md'
import { cssColor } from '../../common/colors'
import type { Context } from '../../framework/component'
import type { Customer } from '../../model/customer'
import { CustomerCardAction } from './action'
import styles from './customer_card.module.css'
import { CustomerName } from './customer_name'

interface Props {
  readonly customer: Customer
  readonly status: { readonly name?: string; readonly color?: string }
  /** The user may see whom to call. */
  readonly contactsPermission: boolean
  /** How many lines a long address may take. */
  readonly addressLines?: number
  readonly dispatch: Context['dispatch']
  /** Short notes about the customer. */
  readonly children?: ReactNode
}

/** A customer in the care of a salesperson. */
export function CustomerCard(props: Props) {
  const { customer, status, contactsPermission, addressLines = 1, dispatch, children } = props
  const { id, name, assignedName, assignedDate, location } = customer
  return (
    <article className={styles.card}>
      <CustomerName customer={customer} lines={3} dispatch={dispatch} />
      <div className={styles.care}>
        <MdPerson />
        <span>{assignedName}</span>
        <i>|</i>
        <b style={{ color: cssColor(status.color, '#108ee9') }}>{status.name}</b>
        {assignedDate && (
          <time>
            <MdAccessTime />
            {assignedDate}
          </time>
        )}
      </div>
      <div className={styles.notes}>{children}</div>
      {contactsPermission && (
        <button
          type="button"
          className={styles.call}
          aria-label={`联系${name}`}
          onClick={() => dispatch(CustomerCardAction.callPhone(id))}
        >
          <MdPhone size={22} />
        </button>
      )}
      {location && (
        <address>
          <MdPlace />
          <span style={{ WebkitLineClamp: addressLines }}>{location}</span>
        </address>
      )}
    </article>
  )
}
