import type { ReactNode } from 'react'
import styles from './tap_card.module.css'

interface Props {
  readonly onTap: () => void
  readonly className?: string
  readonly children: ReactNode
}

/** A row of a list that opens what it tells of. Its lines stand one below the other. */
export const TapCard = ({ onTap, className = '', children }: Props) => (
  <button type="button" className={`${styles.card} ${className}`} onClick={onTap}>
    {children}
  </button>
)
