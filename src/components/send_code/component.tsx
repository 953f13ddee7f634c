import { useRef } from 'react'
import { sendCode } from '../../api/login'
import { showSnackBarMessage } from '../../common/alerts'
import { actions, actionType } from '../../framework/action'
import { type Connector, type Context, component, effectOf, type ViewProps } from '../../framework/component'
import { TextController, useWatch } from '../../framework/watchable'
import type { StatusCode } from '../../model/status_code'
import { FormField } from '../../toolkit/form/form_field'
import { mobileDigits } from '../../toolkit/form/text_edit'
import { TextField } from '../../toolkit/form/text_field'
import { CodeEntry } from './code_entry'
import styles from './component.module.css'
import { SendCodeBtnWidget } from './send_code_btn_widget'

interface SendCodeState {
  readonly phoneEditController: TextController
  readonly codeEditController: TextController
  /** Empty for a registration. */
  readonly codeType: '' | 'forgetPassword'
}

/** What a page that shows the component holds for it. */
export const sendCodeFields = () => ({
  phoneEditController: new TextController(),
  codeEditController: new TextController(),
})

const isMobile = (text: string) => text.length === 11

const SendCodeAction = actions('SendCodeAction', { sendCode: actionType() })

/** Asks for a mobile number and the code that the server sends to it. Its page reads both when it submits. */
export const SendCodeComponent = component<SendCodeState>({
  buildEffect: effectOf((on) => on(SendCodeAction.sendCode, _onSendCode)),
  buildView: SendCodeView,
})

/** `codeType` tells the server what the code is for. */
export const SendCodeConnector = (
  codeType: SendCodeState['codeType'],
): Connector<Readonly<ReturnType<typeof sendCodeFields>>, SendCodeState> => ({
  get: ({ phoneEditController, codeEditController }) => ({ phoneEditController, codeEditController, codeType }),
})

async function _onSendCode(context: Context<SendCodeState>) {
  const { phoneEditController, codeType } = context.state
  const mobile = phoneEditController.text
  const message = isMobile(mobile) ? messageOf(await sendCode(mobile, codeType)) : '请输入正确手机号'
  showSnackBarMessage(message, context)
}

function messageOf(answer?: StatusCode): string {
  if (!answer) return '发送验证码出错，请待会重试！'
  return answer.status === 'success' ? '发送验证码成功，请注意查收！' : answer.message || '请重试！'
}

const checks = [(text: unknown) => (isMobile(String(text)) ? undefined : '请输入正确手机号')]

function SendCodeView({ state, dispatch }: ViewProps<SendCodeState>) {
  const { phoneEditController, codeEditController } = state
  const phone = useRef<HTMLInputElement>(null)
  const { text: mobile } = useWatch(phoneEditController)
  return (
    <>
      <FormField label="手机号" controller={phoneEditController} checks={checks}>
        <TextField
          placeholder="手机号"
          inputMode="tel"
          enterKeyHint="done"
          autoComplete="tel-national"
          filter={mobileDigits}
          maxLength={11}
          ref={phone}
          onChange={(text) => isMobile(text) && phone.current!.blur()}
        />
      </FormField>
      <div className={styles.code}>
        <CodeEntry controller={codeEditController} />
        <SendCodeBtnWidget canSend={isMobile(mobile)} sendCode={() => dispatch(SendCodeAction.sendCode())} />
      </div>
    </>
  )
}
