import { MdMoreHoriz } from 'react-icons/md'
import { intoCommunal } from '../../../api/customer'
import { useMay } from '../../../common/permission'
import type { CardProps } from '../../../components/list/list_part'
import { operate } from '../../../components/record_page/operate'
import type { Customer } from '../../../model/customer'
import { SwipeRow } from '../../../toolkit/refresh_list/swipe_row'
import { CustomerCard } from '../customer_card'
import styles from './card.module.css'

/** Warns of what makes a customer fall back into the pool; a swipe throws it back at once. */
export function ClientCard(props: CardProps<Customer>) {
  const { contactedDay, assignedDay, retain, statusName, statusColor } = props.item
  const toPool = {
    caption: '丢回公海',
    icon: <MdMoreHoriz size={24} />,
    color: '#f44336',
    onTap: () => throwBack(props),
  }
  return (
    <SwipeRow actions={useMay('Communal Customer') ? [toPool] : []}>
      <CustomerCard {...props} status={{ name: statusName, color: statusColor }}>
        {isSoon(contactedDay) && <p className={styles.warning}>{contactedDay}天内未联系，即将踢入公海</p>}
        {isSoon(assignedDay) && <p className={styles.warning}>{assignedDay}天内未合作，即将踢入公海</p>}
        {retain === '1' && <p className={styles.kept}>保护</p>}
      </CustomerCard>
    </SwipeRow>
  )
}

const isSoon = (days: number) => days >= 1 && days <= 7

const throwBack = ({ item, context }: CardProps<Customer>) =>
  operate(context, {
    question: { title: '丢回公海', message: '你确定要将此客户丢回公海吗？', buttons: ['取消', '确定'] },
    change: [intoCommunal, { ids: item.id }],
  })
