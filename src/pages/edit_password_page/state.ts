import { FocusNode } from '../../toolkit/form/focus_node'
import { FormKey } from '../../toolkit/form/form_key'

export interface Passwords {
  readonly oldPassword: string
  readonly password: string
}

export const initState = () => ({
  formKey: new FormKey<Passwords>(),
  /** A save is under way. */
  isBusy: false,
  oldPswFocusNode: new FocusNode(),
  pswFocusNode: new FocusNode(),
})

export type EditPasswordState = Readonly<ReturnType<typeof initState>>
