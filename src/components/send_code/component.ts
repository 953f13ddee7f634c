import { type Connector, component } from '../../framework/component'
import { TextController } from '../../framework/watchable'
import { FocusNode } from '../../toolkit/form/focus_node'
import { buildEffect } from './effect'
import type { SendCodeState } from './state'
import { SendCodeView } from './view'

/** Asks for a mobile number and the code that the server sends to it. Its page reads both when it submits. */
export const SendCodeComponent = component<SendCodeState>({ buildEffect, buildView: SendCodeView })

/** What a page that shows the component holds for it. */
export const sendCodeFields = () => ({
  phoneEditController: new TextController(),
  codeEditController: new TextController(),
  phoneFocusNode: new FocusNode(),
  codeFocusNode: new FocusNode(),
})

/** `codeType` tells the server what the code is for. */
export const SendCodeConnector = (
  codeType: SendCodeState['codeType'],
): Connector<Readonly<ReturnType<typeof sendCodeFields>>, SendCodeState> => ({
  get: ({ phoneEditController, codeEditController, phoneFocusNode, codeFocusNode }) => ({
    phoneEditController,
    codeEditController,
    focusNodePhone: phoneFocusNode,
    focusNodeCode: codeFocusNode,
    codeType,
  }),
})
