import { page } from '../../framework/component'
import { buildEffect } from './effect'
import { slots } from './slots'
import { initState } from './state'
import { ForgetPasswordView } from './view'

export const ForgetPasswordPage = page({
  initState,
  buildEffect,
  buildView: ForgetPasswordView,
  slots,
})
