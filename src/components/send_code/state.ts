import type { TextController } from '../../framework/watchable'
import type { FocusNode } from '../../toolkit/form/focus_node'

export interface SendCodeState {
  readonly phoneEditController: TextController
  readonly codeEditController: TextController
  readonly focusNodePhone: FocusNode
  readonly focusNodeCode: FocusNode
  /** Empty for a registration. */
  readonly codeType: '' | 'forgetPassword'
}

export const isMobile = (text: string) => text.length === 11
