import { MenuDrawerComponent } from '../../components/drawer/component'
import { MenuDrawerConnector } from '../../components/drawer/state'
import { page, slotsOf } from '../../framework/component'
import { GlobalStore } from '../../global_store/store'
import { buildEffect } from './effect'
import { buildReducer } from './reducer'
import { initState, type MainState } from './state'
import { MainView } from './view'

export const MainPage = page({
  initState,
  shares: [GlobalStore.store],
  buildEffect,
  buildReducer,
  buildView: MainView,
  slots: slotsOf<MainState>((slot) => ({ menu_drawer: slot(MenuDrawerComponent, MenuDrawerConnector) })),
})
