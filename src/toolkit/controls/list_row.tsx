import type { ReactNode } from 'react'
import styles from './list_row.module.css'

interface Props {
  readonly icon?: ReactNode
  readonly disabled?: boolean
  readonly onClick: () => unknown
  readonly children: ReactNode
}

/** A row that leads somewhere. */
export function ListRow({ icon, disabled, onClick, children }: Props) {
  return (
    <button type="button" className={styles.row} disabled={disabled} onClick={onClick}>
      {icon}
      <span>{children}</span>
    </button>
  )
}
