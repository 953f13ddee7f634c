import { page } from '../../framework/component'
import { GlobalStore, initialGlobalState } from '../../global_store/store'
import { Spinner } from '../../toolkit/controls/spinner'
import { buildEffect } from './effect'
import styles from './view.module.css'

export const SplashPage = page({
  initState: () => initialGlobalState,
  shares: [GlobalStore.store],
  buildEffect,
  buildView: () => (
    <div className={styles.splash}>
      <Spinner />
    </div>
  ),
})
