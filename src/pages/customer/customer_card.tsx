import type { ReactNode } from 'react'
import { MdAccessTime, MdPerson, MdPhone, MdPlace } from 'react-icons/md'
import { cssColor } from '../../common/colors'
import { useMay } from '../../common/permission'
import type { CardProps } from '../../components/list/list_part'
import { CardName } from '../../components/record_cards/card_name'
import type { Customer } from '../../model/customer'
import { callContact } from './call_contact'
import styles from './customer_card.module.css'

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
      <CardName name={name} lines={3} open={open} />
      <div className={styles.care}>
        <span>
          <MdPerson />
          {assignedName}
          <i>|</i>
          <b style={{ color: cssColor(status.color, '#108ee9') }}>{status.name}</b>
        </span>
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
