import { sendCodeFields } from '../../components/send_code/state'
import { TextController } from '../../framework/watchable'
import { FocusNode } from '../../toolkit/form/focus_node'
import { FormKey } from '../../toolkit/form/form_key'

export const initState = () => ({
  formKey: new FormKey(),
  nameEditController: new TextController(),
  pswEditController: new TextController(),
  nameFocusNode: new FocusNode(),
  pswFocusNode: new FocusNode(),
  ...sendCodeFields(),
})

export type ForgetPasswordState = Readonly<ReturnType<typeof initState>>
