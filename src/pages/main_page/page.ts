import { drawerSlots } from '../../components/drawer/component'
import { page } from '../../framework/component'
import { GlobalStore } from '../../global_store/store'
import { buildEffect } from './effect'
import { buildReducer } from './reducer'
import { initState } from './state'
import { MainView } from './view'

export const MainPage = page({
  initState,
  shares: [GlobalStore.store],
  buildEffect,
  buildReducer,
  buildView: MainView,
  slots: drawerSlots,
})
