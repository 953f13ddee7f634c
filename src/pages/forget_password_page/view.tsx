import { showToastMessage } from '../../common/toast'
import { PageFrame } from '../../components/common_detail_edit/page_frame'
import { SignInCard } from '../../components/sign_in_card/sign_in_card'
import type { ViewProps } from '../../framework/component'
import { Slot } from '../../framework/view'
import { required } from '../../toolkit/form/checks'
import { FormField } from '../../toolkit/form/form_field'
import { TextField } from '../../toolkit/form/text_field'
import { ForgetPasswordActionCreator } from './action'
import type { ForgetPasswordState } from './state'

export function ForgetPasswordView({ state, dispatch, context }: ViewProps<ForgetPasswordState>) {
  const { formKey, nameEditController, pswEditController, nameFocusNode, phoneFocusNode, pswFocusNode } = state

  function reset() {
    if (!formKey.validate()) return
    if (!state.codeEditController.text) return showToastMessage('请填写验证码')
    void dispatch(ForgetPasswordActionCreator.onSubmit())
  }

  return (
    <PageFrame context={context} title="忘记密码">
      <SignInCard formKey={formKey} submitText="重置密码" busy={state.isSubmiting && '重置中...'} onSubmit={reset}>
        <FormField label="用户名" controller={nameEditController} checks={[required('请输入用户名')]}>
          <TextField
            placeholder="用户名"
            autoComplete="username"
            autoCapitalize="none"
            focusNode={nameFocusNode}
            next={phoneFocusNode}
          />
        </FormField>
        <Slot name="send_code" />
        <FormField label="密码" controller={pswEditController} checks={[required('请输入密码')]}>
          <TextField type="password" placeholder="密码" autoComplete="new-password" focusNode={pswFocusNode} />
        </FormField>
      </SignInCard>
    </PageFrame>
  )
}
