import type { ReactNode } from 'react'
import { MdAccessTime, MdPerson, MdPhone, MdPlace } from 'react-icons/md'
import { cssColor } from '../../common/colors'
import { useMay } from '../../common/permission'
import type { CardProps } from '../../components/list/list_part'
import type { Customer } from '../../model/customer'
import { callContact } from './call_contact'
import styles from './customer_card.module.css'
import { CustomerName } from './customer_name'

interface Props extends CardProps<Customer> {
  readonly status: { readonly name?: string; readonly color?: string }
  /** How many lines a long address may take. */
  readonly addressLines?: number
  /** Short notes about the customer. */
  readonly children?: ReactNode
}

/** A customer in the care of a salesperson. */
export function CustomerCard(props: Props) {
  const { item, open, context, status, addressLines = 1, children } = props
  const { id, name, assignedName, assignedDate, location } = item
  return (
    <article className={styles.card}>
      <CustomerName customer={item} lines={3} open={open} />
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
      {useMay('View Contact') && (
        <button
          type="button"
          className={styles.call}
          aria-label={`联系${name ?? ''}`}
          onClick={() => callContact(context, id)}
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
