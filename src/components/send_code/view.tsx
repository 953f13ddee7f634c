import type { ViewProps } from '../../framework/component'
import { useWatch } from '../../framework/watchable'
import { FormField } from '../../toolkit/form/form_field'
import { mobileDigits } from '../../toolkit/form/text_edit'
import { TextField } from '../../toolkit/form/text_field'
import { SendCodeAction } from './action'
import { CodeEntry } from './code_entry'
import { SendCodeBtnWidget } from './send_code_btn_widget'
import { isMobile, type SendCodeState } from './state'
import styles from './view.module.css'

const checks = [(text: unknown) => (isMobile(String(text)) ? undefined : '请输入正确手机号')]

export function SendCodeView({ state, dispatch }: ViewProps<SendCodeState>) {
  const { phoneEditController, codeEditController, focusNodePhone, focusNodeCode } = state
  const { text: mobile } = useWatch(phoneEditController)
  return (
    <>
      <FormField label="手机号" controller={phoneEditController} checks={checks}>
        <TextField
          placeholder="手机号"
          inputMode="tel"
          autoComplete="tel-national"
          filter={mobileDigits}
          maxLength={11}
          focusNode={focusNodePhone}
          onChange={(text) => isMobile(text) && focusNodePhone.blur()}
        />
      </FormField>
      <div className={styles.code}>
        <CodeEntry controller={codeEditController} focusNode={focusNodeCode} />
        <SendCodeBtnWidget canSend={isMobile(mobile)} sendCode={() => dispatch(SendCodeAction.sendCode())} />
      </div>
    </>
  )
}
