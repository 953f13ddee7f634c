import { page } from '../../framework/component'
import { buildEffect } from './effect'
import { buildReducer } from './reducer'
import { slots } from './slots'
import { initState } from './state'
import { RegisterView } from './view'

export const RegisterPage = page({
  initState,
  buildEffect,
  buildReducer,
  buildView: RegisterView,
  slots,
})
