import { FocusNode } from '../../toolkit/form/focus_node'
import { FormKey } from '../../toolkit/form/form_key'
import type { Account } from './action'

export const initState = () => ({
  /** A sign-in is under way. */
  isBusy: false,
  formKey: new FormKey<Account>(),
  nameFocusNode: new FocusNode(),
  pwdFocusNode: new FocusNode(),
})

export type LoginState = Readonly<ReturnType<typeof initState>>
