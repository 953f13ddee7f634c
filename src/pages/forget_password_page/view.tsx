import { showToastMessage } from '../../common/toast'
import { PageFrame } from '../../components/common_detail_edit/page_frame'
import { PasswordField, UserNameField } from '../../components/sign_in_card/account_fields'
import { SignInCard } from '../../components/sign_in_card/sign_in_card'
import type { ViewProps } from '../../framework/component'
import { Slot, useBusy } from '../../framework/view'
import { ForgetPasswordAction } from './action'
import { slots } from './slots'
import type { ForgetPasswordState } from './state'

export function ForgetPasswordView({ state, dispatch, context }: ViewProps<ForgetPasswordState>) {
  const { formKey, nameEditController, pswEditController, nameFocusNode, phoneFocusNode, pswFocusNode } = state
  const isBusy = useBusy(ForgetPasswordAction.submit)

  function reset() {
    if (!formKey.validate()) return
    if (!state.codeEditController.text) return showToastMessage('请填写验证码')
    void dispatch(ForgetPasswordAction.submit())
  }

  return (
    <PageFrame context={context} title="忘记密码">
      <SignInCard formKey={formKey} submitText="重置密码" busy={isBusy && '重置中...'} onSubmit={reset}>
        <UserNameField label="用户名" controller={nameEditController} focusNode={nameFocusNode} next={phoneFocusNode} />
        <Slot of={slots.send_code} />
        <PasswordField
          label="密码"
          autoComplete="new-password"
          controller={pswEditController}
          focusNode={pswFocusNode}
        />
      </SignInCard>
    </PageFrame>
  )
}
