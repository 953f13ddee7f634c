import type { ReactNode } from 'react'
import styles from './refresh.module.css'

/** Stands in for the rows of an empty list: fills what is left of it, and can be pulled like them. */
export const EmptyWidget = ({ children }: { readonly children: ReactNode }) => (
  <div className={styles.empty}>{children}</div>
)
