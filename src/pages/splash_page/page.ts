import { page } from '../../framework/component'
import { GlobalStore, initialGlobalState } from '../../global_store/store'
import { buildEffect } from './effect'
import { SplashView } from './view'

export const SplashPage = page({
  initState: () => initialGlobalState,
  shares: [GlobalStore.store],
  buildEffect,
  buildView: SplashView,
})
