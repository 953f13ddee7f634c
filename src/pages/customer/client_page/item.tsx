import { MdMoreHoriz } from 'react-icons/md'
import { CustomerCard } from '../../../components/customer_card/customer_card'
import { component } from '../../../framework/component'
import type { Customer } from '../../../model/customer'
import { SwipeRow } from '../../../toolkit/refresh_list/swipe_row'
import { ClientAction } from './action'
import styles from './item.module.css'

interface State {
  readonly key: number
  readonly customer: Customer
  readonly communalPermission: boolean
  readonly contactsPermission: boolean
}

/** Warns of what makes a customer fall back into the pool; a swipe throws it back at once. */
export const CustomerRecordItem = component<State>({
  buildView: ({ state: { customer, communalPermission, contactsPermission }, dispatch }) => {
    const { id, contactedDay, assignedDay, retain, statusName, statusColor } = customer
    const throwBack = {
      caption: '丢回公海',
      icon: <MdMoreHoriz size={24} />,
      color: '#f44336',
      onTap: () => dispatch(ClientAction.communal(id)),
    }
    return (
      <SwipeRow actions={communalPermission ? [throwBack] : []}>
        <CustomerCard
          customer={customer}
          status={{ name: statusName, color: statusColor }}
          contactsPermission={contactsPermission}
          dispatch={dispatch}
        >
          {isSoon(contactedDay) && <p className={styles.warning}>{contactedDay}天内未联系，即将踢入公海</p>}
          {isSoon(assignedDay) && <p className={styles.warning}>{assignedDay}天内未合作，即将踢入公海</p>}
          {retain === '1' && <p className={styles.kept}>保护</p>}
        </CustomerCard>
      </SwipeRow>
    )
  },
})

const isSoon = (days: number) => days >= 1 && days <= 7
