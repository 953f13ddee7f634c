import { Spinner } from '../../toolkit/controls/spinner'
import styles from './view.module.css'

export function SplashView() {
  return (
    <div className={styles.splash}>
      <Spinner />
    </div>
  )
}
