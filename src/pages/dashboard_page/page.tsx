import { page } from '../../framework/component'
import { GlobalStore, initialGlobalState } from '../../global_store/store'

export const DashboardPage = page({
  initState: () => initialGlobalState,
  shares: [GlobalStore.store],
  buildView: ({ state }) => <h1>{state.userInfo?.company ?? '工作台'}</h1>,
})
