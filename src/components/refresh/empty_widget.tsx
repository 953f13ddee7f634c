import type { ReactNode } from 'react'
import { Picture } from '../pictures/picture'
import styles from './refresh.module.css'

interface Props {
  /** Why there is nothing to see; left out, because there is nothing. */
  readonly children?: ReactNode
}

/** Stands in for the rows of an empty list: fills what is left of it, and can be pulled like them. */
export const EmptyWidget = ({ children = <p>暂无数据</p> }: Props) => (
  <div className={styles.empty}>
    <Picture name="assets/images/no.png" size={200} />
    {children}
  </div>
)
