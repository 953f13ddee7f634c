import type { ReactNode } from 'react'
import type { MainRank } from '../../model/board'
import { Avatar } from '../avatar/avatar'
import { TriangleLabel } from '../banner/triangle_label'
import styles from './rank_items.module.css'

interface Props {
  readonly item: MainRank
}

/** A small card, for two side by side. */
export const RankItem = ({ item, width }: Props & Pick<MarkedProps, 'width'>) => (
  <Marked rank={item.rank} width={width} size={64}>
    <div className={styles.card}>
      <Avatar address={item.avatar} size={40} isRound />
      <strong>{item.name}</strong>
      <span>{item.dept}</span>
      <span>{item.num}</span>
      <span>{item.money}</span>
    </div>
  </Marked>
)

/** A row for one salesperson. */
export const SaleRankItem = ({ item }: Props) => (
  <Marked rank={item.rank} size={60}>
    <div className={styles.row}>
      <Avatar address={item.avatar} size={45} />
      <div>
        <strong>{item.name}</strong>
        <Statistics {...item} />
      </div>
    </div>
  </Marked>
)

/** A row for one department. */
export const TeamRankItem = ({ item }: Props) => (
  <Marked rank={item.rank} size={60}>
    <div className={styles.row}>
      <div>
        <strong>部门：{item.dept}</strong>
        <Statistics {...item} />
      </div>
    </div>
  </Marked>
)

const Statistics = ({ num, money }: Pick<MainRank, 'num' | 'money'>) => (
  <p>
    <span>
      签单数：<b>{num}</b>单
    </span>
    <span>
      签单金额：<b>{money}</b>元
    </span>
  </p>
)

const places: Readonly<Record<number, { message: string; color: string }>> = {
  1: { message: '第一名', color: '#fce4ec' },
  2: { message: '第二名', color: '#e8eaf6' },
  3: { message: '第三名', color: '#fff9c4' },
}

interface MarkedProps {
  readonly rank: number
  /** As wide as its place unless given. */
  readonly width?: string
  readonly size: number
  readonly children: ReactNode
}

/** The first three carry their place in the corner. */
const Marked = ({ rank, width, size, children }: MarkedProps) => (
  <div style={{ width }}>
    {places[rank] ? (
      <TriangleLabel {...places[rank]} size={size} textStyle={{ color: '#00000099', fontSize: 10, fontWeight: 900 }}>
        {children}
      </TriangleLabel>
    ) : (
      children
    )}
  </div>
)
