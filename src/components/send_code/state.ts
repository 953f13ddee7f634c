import { TextController } from '../../framework/watchable'
import { FocusNode } from '../../toolkit/form/focus_node'

export interface SendCodeState {
  readonly phoneEditController: TextController
  readonly codeEditController: TextController
  readonly focusNodePhone: FocusNode
  readonly focusNodeCode: FocusNode
  /** Empty for a registration. */
  readonly codeType: '' | 'forgetPassword'
}

/** What a page that shows the component holds for it. */
export const sendCodeFields = () => ({
  phoneEditController: new TextController(),
  codeEditController: new TextController(),
  phoneFocusNode: new FocusNode(),
  codeFocusNode: new FocusNode(),
})

export const isMobile = (text: string) => text.length === 11
