import type { ReactNode } from 'react'
import { cssColor } from '../../common/colors'
import type { Context } from '../../framework/component'
import type { Customer } from '../../model/customer'
import { CustomerCardAction } from './action'
import { CustomerName } from './customer_name'
import styles from './pool_card.module.css'

interface Props {
  readonly customer: Customer
  /** The user may claim customers. */
  readonly receivePermission: boolean
  /** How many lines a long name may take; as many as it needs unless given. */
  readonly nameLines?: number
  readonly dispatch: Context['dispatch']
  /** Something else that can be tapped. */
  readonly children?: ReactNode
}

/** A customer that may lie in the pool, from where it can be claimed. */
export function PoolCard({ customer, receivePermission, nameLines, dispatch, children }: Props) {
  const { id, statusName, statusColor, public: inPool } = customer
  return (
    <article className={styles.card}>
      <div>
        <CustomerName customer={customer} lines={nameLines} dispatch={dispatch} />
        <footer>
          <b style={{ color: cssColor(statusColor, 'var(--primary)') }}>{statusName}</b>
          {receivePermission && inPool === '1' && (
            <button type="button" onClick={() => dispatch(CustomerCardAction.receive(id))}>
              认领
            </button>
          )}
        </footer>
      </div>
      {children}
    </article>
  )
}
