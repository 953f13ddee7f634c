import { type Connector, component } from '../../framework/component'
import { buildEffect } from './effect'
import type { SendCodeState, sendCodeFields } from './state'
import { SendCodeView } from './view'

/** Asks for a mobile number and the code that the server sends to it. Its page reads both when it submits. */
export const SendCodeComponent = component<SendCodeState>({ buildEffect, buildView: SendCodeView })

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
