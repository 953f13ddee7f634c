import { page, reducerOf } from '../../framework/component'
import { UrlAction } from './action'
import { initState, type UrlState } from './state'
import { UrlView } from './view'

/** A web page inside the app. */
export const UrlPage = page({
  initState,
  buildReducer: reducerOf<UrlState>((on) => on(UrlAction.action, (_, change) => change)),
  buildView: UrlView,
})
