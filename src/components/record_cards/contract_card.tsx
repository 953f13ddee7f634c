import type { ReactNode } from 'react'
import { realText } from '../../common/numbers'
import type { Contract } from '../../model/contract'
import { Picture } from '../pictures/picture'
import styles from './cards.module.css'
import { Status } from './status'
import { TapCard } from './tap_card'

interface Props {
  readonly contract: Contract
  readonly onTap: () => void
  /** Who has to do with it. */
  readonly children: ReactNode
}

export const ContractCard = ({ contract, onTap, children }: Props) => (
  <TapCard className={styles.card} onTap={onTap}>
    <span className={styles.head}>
      <Picture name="assets/images/contract/hetong.png" size={36} />
      <span className={styles.line}>NO.{contract.code}</span>
      <span className={styles.line}>{contract.name}</span>
    </span>
    <span className={styles.line}>{contract.customerName}</span>
    <span>{children}</span>
    <span>签署日期：{contract.signedDate}</span>
    <span className={styles.foot}>
      {realText(contract.amount)}元
      <Status text={contract.statusName} color={contract.statusColor} background={contract.statusBackground} />
    </span>
  </TapCard>
)
