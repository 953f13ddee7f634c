import { Spinner } from '../../toolkit/controls/spinner'
import styles from './refresh.module.css'

/** Stands in for the rows of a list until its first answer. */
export const ListFirstRefresh = () => (
  <div className={styles.first}>
    <div className={styles.card}>
      <Spinner />
    </div>
  </div>
)
