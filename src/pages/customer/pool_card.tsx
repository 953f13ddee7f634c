import type { ReactNode } from 'react'
import { showAnswer } from '../../common/answers'
import { cssColor } from '../../common/colors'
import { useMay } from '../../common/permission'
import type { CardProps } from '../../components/list/list_part'
import { CardName } from '../../components/record_cards/card_name'
import type { Customer } from '../../model/customer'
import { claim } from './claim'
import styles from './pool_card.module.css'

interface Props extends CardProps<Customer> {
  readonly onClaimed?: () => unknown
  /** How many lines a long name may take; as many as it needs unless given. */
  readonly nameLines?: number
  /** Something else that can be tapped. */
  readonly children?: ReactNode
}

/** A customer that may lie in the pool, from where it can be claimed. */
export function PoolCard({ item, open, context, onClaimed, nameLines, children }: Props) {
  const { id, statusName, statusColor, public: inPool } = item
  const mayReceive = useMay('Receive Customer')
  return (
    <article className={styles.card}>
      <div>
        <CardName name={item.name} lines={nameLines} open={open} />
        <footer>
          <b style={{ color: cssColor(statusColor, 'var(--primary)') }}>{statusName}</b>
          {mayReceive && inPool === '1' && (
            <button
              type="button"
              onClick={() =>
                claim(context, '你确定要领取此客户吗', id, (answer) => {
                  showAnswer(answer)
                  onClaimed?.()
                })
              }
            >
              认领
            </button>
          )}
        </footer>
      </div>
      {children}
    </article>
  )
}
