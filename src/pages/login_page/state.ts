import { FocusNode } from '../../toolkit/form/focus_node'
import { FormKey } from '../../toolkit/form/form_key'

export const initState = () => ({
  /** A sign-in is under way. */
  isLogin: false,
  userName: '',
  password: '',
  formKey: new FormKey<{ userName: string; password: string }>(),
  nameFocusNode: new FocusNode(),
  pwdFocusNode: new FocusNode(),
})

export type LoginState = Readonly<ReturnType<typeof initState>>
