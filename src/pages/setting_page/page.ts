import { page, reducerOf } from '../../framework/component'
import { SettingAction } from './action'
import { buildEffect } from './effect'
import { initState, type SettingState } from './state'
import { SettingView } from './view'

export const SettingPage = page({
  initState,
  buildEffect,
  buildReducer: reducerOf<SettingState>((on, put) => on(SettingAction.changeBusy, put('isBusy'))),
  buildView: SettingView,
})
