import { page, reducerOf } from '../../framework/component'
import { EditPasswordAction } from './action'
import { buildEffect } from './effect'
import { type EditPasswordState, initState } from './state'
import { EditPasswordView } from './view'

export const EditPasswordPage = page({
  initState,
  buildEffect,
  buildReducer: reducerOf<EditPasswordState>((on, put) => on(EditPasswordAction.changeBusy, put('isBusy'))),
  buildView: EditPasswordView,
})
