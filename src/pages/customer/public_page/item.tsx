import { MdCheckCircle } from 'react-icons/md'
import { PoolCard } from '../../../components/customer_card/pool_card'
import { SelectionAction } from '../../../components/list_page/selection'
import { component } from '../../../framework/component'
import type { Customer } from '../../../model/customer'
import styles from './item.module.css'

interface State {
  readonly key: number
  readonly customer: Customer
  readonly receivePermission: boolean
  readonly isSelected: boolean
}

export const CustomerPublicItem = component<State>({
  buildView: ({ state: { customer, receivePermission, isSelected }, dispatch }) => (
    <PoolCard customer={customer} receivePermission={receivePermission} nameLines={3} dispatch={dispatch}>
      <button
        type="button"
        className={styles.mark}
        aria-label={`选择${customer.name}`}
        aria-pressed={isSelected}
        onClick={() => dispatch(SelectionAction.changeSelectItems(customer.id))}
      >
        <MdCheckCircle size={24} />
      </button>
    </PoolCard>
  ),
})
