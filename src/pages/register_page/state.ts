import { sendCodeFields } from '../../components/send_code/state'
import type { ProductSpec } from '../../model/product_spec'
import { FocusNode } from '../../toolkit/form/focus_node'
import { FormKey } from '../../toolkit/form/form_key'

export const initState = () => ({
  formKey: new FormKey(),
  /** The editions to choose from, and the one that the server proposes. */
  lists: [] as readonly ProductSpec[],
  selectedSpecId: 0,
  nameFocusNode: new FocusNode(),
  pswFocusNode: new FocusNode(),
  ...sendCodeFields(),
  isPrivacyChecked: true,
})

export type RegisterState = Readonly<ReturnType<typeof initState>>

/** Without a proposal the user must choose. */
export const hasProposal = ({ lists, selectedSpecId }: RegisterState) =>
  lists.some(({ value }) => value === selectedSpecId)
